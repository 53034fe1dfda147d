/*
 * Holds the catalogue ids from which the town's loose furnishing is drawn, one table for each kind
 * of spot. In the plain lists each entry weighs the same, so a piece is made more frequent by
 * repeating it, and adding an entry makes all the others a little rarer. mainKerb works by rising
 * limits instead: a piece's chance is its limit less the one before, 0.24 - 0.16 = 8 % for the
 * second, and above 0.78 nothing stands, which is 22 %. Its limits must therefore stay in
 * ascending order. Several ids occur in more than one table, so a renamed piece has to be changed
 * in each of them.
 */
namespace Reedhaven;

// What the town is furnished with, by the names of the catalogue
public static partial class WastelandTown
{
    // What lies in the strip outside a lot. Here and below a piece that stands twice is drawn twice as often
    static readonly string[] yardJunk =
    [
        "fab.SM_Barrel", "fab.SM_Barrel", "fab.SM_PaletteBoxes_01", "fab.SM_PaletteBoxes_02", "fab.SM_Box_01", "fab.SM_Box_03", "fab.SM_Rubbish_01",
        "fab.SM_Rubbish_03", "fab.SM_Rubbish_Bin", "fab.SM_Wheel", "fab.SM_Planks_01", "fab.SM_ConcreteBarrier", "fab.SM_Electric_Cabinet",
        "fab.SM_WaterTankBase_01", "fab.SM_DryBush_01_Short", "fab.SM_WildGrass_M_01", "apoc.barrel-red", "apoc.crate-stack", "apoc.pallet",
        "apoc.tyre-stack", "apoc.dumpster", "apoc.trash-bags", "apoc.wheelie-bin-green", "apoc.wheelie-bin-blue", "apoc.plank-pile",
        "apoc.sandbag-stack", "apoc.rubble-pile-medium", "apoc.bricks-scatter", "apoc.junk-pile", "apoc.toxic-barrel", "apoc.generator",
        "apoc.jerry-can", "apoc.tyre-single", "apoc.corrugated-sheets", "apoc.mattress", "apoc.armchair", "apoc.fridge-tall",
        "apoc.vending-machine-smashed", "apoc.wooden-crate", "apoc.grass-dry-tall", "apoc.grass-dry-tall", "apoc.bush-mixed",
        "city.worn-cardboard-box", "city.worn-cardboard-box", "city.wooden-pallet", "city.litter-bin", "city.round-trash-can", "city.traffic-cone",
        "city.construction-barrier", "city.air-conditioner", "city.wind-poster-ground-drift-area", "td.TD_Trash_02", "td.TD_Trash_03",
        "td.TD_Trash_04", "td.TD_Trash_05", "td.TD_Supplies_01", "td.TD_Supplies_02", "td.TD_Supplies_05", "td.TD_Fridge", "td.TD_Concrete_Block_01",
        "td.TD_Concrete_Block_02", "td.TD_Concrete_Slab", "td.TD_Bags_01", "td.TD_Bags_02", "td.TD_Stone_04", "td.TD_Stone_05",
        "td.TD_Sidewalk_Broken_01", "td.TD_Sidewalk_Broken_02", "td.TD_Bushes_01", "td.TD_Bushes_02", "td.TD_Birch_03", "td.TD_Aspen_03",
    ];

    /// <summary>
    /// Nine entries of equal weight, eight of them metal plates, so planks make up about one piece
    /// in nine. The same planks also lie about as yard junk.
    /// </summary>
    static readonly string[] fencePieces =
    [
        "fab.SM_MetalPlate_01", "fab.SM_MetalPlate_02", "fab.SM_MetalPlate_03", "fab.SM_MetalPlate_04", "fab.SM_MetalPlate_06",
        "fab.SM_MetalPlate_09", "fab.SM_MetalPlate_10", "fab.SM_Planks_01", "fab.SM_MetalPlate_11",
    ];

    // What soldiers left at the edge of the town
    static readonly string[] campThings =
    [
        "td.TD_Tower_01", "td.TD_Tower_02", "td.TD_Tower_03", "td.TD_Tent_01", "td.TD_Tent_Big", "td.TD_Block_Post_01", "td.TD_Block_Post_02",
        "td.TD_Sandbag_Emplacement", "td.TD_Sandbag_Emplacement_Cube", "td.TD_Container_01", "td.TD_Container_02", "td.TD_Container_03",
        "td.TD_Container_Group_01", "td.TD_Flag_01", "td.TD_Flag_02", "td.TD_Flag_03", "td.TD_Security_Booth", "td.TD_Turret_Bastion_Lv.1",
        "td.TD_Turret_Bastion_Lv.3", "td.TD_Bags_03", "td.TD_Bags_04", "td.TD_Supplies_03", "td.TD_Supplies_04", "td.TD_Supplies_06",
        "td.TD_Antenna_01", "td.TD_Communication_Machine", "td.TD_Concrete_Wall_10m", "td.TD_Gates_01", "td.TD_Fence_A_4m_01", "td.TD_Fence_A_4m_02",
        "td.TD_Stone_01", "td.TD_Stone_03", "td.TD_Trash_01", "td.TD_Statue_01", "td.TD_Garages_02", "td.TD_Birch_03", "td.TD_Aspen_03",
    ];

    /// <summary>
    /// Roof draws from these 14 entries for scattered pieces only, where the plain solar panel has
    /// 2 chances in 14. A row of panels bypasses the list, since Roof names "fab.SM_Solar_Panel"
    /// itself; taking the panel out here would not end the rows.
    /// </summary>
    static readonly string[] roofThings =
    [
        "fab.SM_Solar_Panel", "fab.SM_Solar_Panel", "fab.SM_Satellite_01", "fab.SM_AirConditioner", "fab.SM_AirConditioner",
        "city.rooftop-air-conditioner", "city.rooftop-air-conditioner", "city.ventilation-elbow", "city.ventilation-straight",
        "ind.industrial-solar-panel", "fab.SM_WaterTankBase_02", "fab.SM_Barrel", "fab.SM_Box_03", "fab.SM_Cloth_02",
    ];

    /// <summary>
    /// Facade reads the height from the id: "curtain" or "valance" in it hangs a piece near the top
    /// of the wall, "sign" puts it at 1.5, and anything else gets a drawn height. A new id must be
    /// checked for these words. Five of the eight entries are curtains or valances, two are air
    /// conditioners. The warning signs of industrial buildings are named in Facade and not here.
    /// </summary>
    static readonly string[] onWall =
    [
        "city.air-conditioner", "city.air-conditioner", "sub.wall-mounted-satellite-dish", "city.curtain-tall", "city.curtain-wide",
        "city.valance-long", "city.valance-short", "city.curtain-patch",
    ];

    /// <summary>
    /// Facade stands these on the terrain with their backs to the wall, and drops one whose width
    /// would reach a door, so wide pieces turn up less often than their share of the list. The
    /// dirty barrel has 2 chances in 12.
    /// </summary>
    static readonly string[] atFoot =
    [
        "ind.industrial-electrical-control-cabinet", "sub.narrow-outdoor-electrical-cabinet", "sub.double-door-utility-cabinet",
        "ind.industrial-dirty-barrel", "ind.industrial-dirty-barrel", "ind.industrial-ibc-water-container", "ind.industrial-wooden-crate",
        "ind.industrial-brick-pallet", "city.wooden-pallet", "city.worn-cardboard-box", "ind.industrial-dirty-transformer-kiosk",
        "city.round-trash-can",
    ];

    /// <summary>
    /// The sedan and the pickup truck of the "apoc" set stand twice and have 2 chances in 33 each;
    /// every other vehicle has one.
    /// </summary>
    static readonly string[] wrecks =
    [
        "apoc.sedan", "apoc.pickup-truck", "apoc.police-car", "apoc.cargo-van", "apoc.overturned-suv", "apoc.sedan", "apoc.pickup-truck",
        "sub.suburban-pickup-truck", "sub.suburban-blue-suv", "sub.suburban-classic-car", "ind.industrial-van", "ind.industrial-small-truck",
        "sci.sci-fi-vehicles-scrap-raider", "sci.sci-fi-vehicles-rust-engine-racer", "sci.sci-fi-vehicles-dune-roadster",
        "sci.sci-fi-vehicles-ram-hauler", "sci.sci-fi-vehicles-wedge-offroader", "sci.sci-fi-vehicles-siege-sedan", "sci.sci-fi-vehicles-cargo-van",
        "td.TD_Sedan_01", "td.TD_Sedan_02", "td.TD_Compact", "td.TD_Suv", "td.TD_Truck_01", "td.TD_Truck_02", "td.TD_Truck_03", "td.TD_Truck_04",
        "td.TD_Fuel_Tanker", "td.TD_Medical_Truck_Broken", "td.TD_Armored_Car", "td.TD_Armored_Carrier", "td.TD_Bulldozer",
        "td.TD_Medical_Machine_Broken",
    ];

    /// <summary>
    /// Variants count one by one: the three bomb craters together have 3 chances in 27, more than
    /// the traffic cone with its 2. Another variant of a piece thus raises the share of its whole
    /// sort.
    /// </summary>
    static readonly string[] roadJunk =
    [
        "apoc.tyre-single", "apoc.tyres-pair", "apoc.door-front-red", "apoc.front-bumper", "apoc.hood-scoop", "apoc.bricks-scatter",
        "apoc.jersey-barrier", "apoc.manhole-open", "apoc.stop-sign-fallen", "apoc.street-lamp-fallen", "apoc.traffic-light-fallen",
        "apoc.trash-bags", "city.traffic-cone", "city.traffic-cone", "city.construction-barrier", "city.worn-cardboard-box",
        "city.wind-poster-ground-drift-area", "city.wind-poster-ground-drift-area", "td.TD_Bomb_Crater_01", "td.TD_Bomb_Crater_02",
        "td.TD_Bomb_Crater_03", "td.TD_Decals_Arrow", "td.TD_Decals_Stop", "td.TD_Concrete_Block_01", "td.TD_Concrete_Block_02", "td.TD_Trash_05",
        "td.TD_Stone_06",
    ];

    // Beside small roads, and beside lanes
    static readonly string[] smallKerb =
    [
        "apoc.street-lamp", "apoc.street-lamp", "fab.SM_Electric_Pole_01", "apoc.utility-pole-double", "apoc.tyre-stack", "city.traffic-cone",
        "city.worn-cardboard-box", "ind.industrial-concrete-road-barrier", "fab.SM_Rubbish_01",
    ];

    /// <summary>
    /// Six entries without a repeat, so each has one chance in six. Unlike smallKerb, the list has
    /// no lamps or poles.
    /// </summary>
    static readonly string[] laneKerb =
    [
        "apoc.trash-bags", "fab.SM_Rubbish_03", "apoc.tyre-single", "city.wooden-pallet", "apoc.plank-pile", "ind.industrial-log-bundle",
    ];

    // Across the ends of main roads, of small ones, and of lanes
    static readonly string[] mainEnds =
    [
        "ind.industrial-concrete-road-barrier", "apoc.jersey-barrier", "ind.industrial-striped-barricade", "apoc.sandbag-stack",
    ];

    /// <summary>
    /// Each has one chance in four. The striped barricade also closes main roads, and the tyre pile
    /// also closes lanes.
    /// </summary>
    static readonly string[] smallEnds =
    [
        "city.construction-barrier", "ind.industrial-striped-barricade", "apoc.roadblock", "apoc.tyre-pile",
    ];

    /// <summary>
    /// Seven entries of equal weight. The trash bags and the log bundle also stand beside lanes,
    /// from laneKerb, so the same piece can turn up along a lane and across its end.
    /// </summary>
    static readonly string[] laneEnds =
    [
        "apoc.junk-pile", "apoc.trash-bags", "apoc.rubble-pile-medium", "ind.industrial-rail-scrap-pile", "apoc.tyre-pile", "fab.SM_Rubbish_01",
        "ind.industrial-log-bundle",
    ];

    // Beside main roads: a number up to which a piece is meant. Above the last there is nothing.
    static readonly (float Below, string Id)[] mainKerb =
    [
        (0.16f, "apoc.street-lamp"),
        (0.24f, "apoc.utility-pole-transformer"),
        (0.28f, "apoc.utility-pole-double"),
        (0.32f, "apoc.fire-hydrant"),
        (0.36f, "apoc.trash-can-metal"),
        (0.39f, "apoc.phone-booth"),
        (0.41f, "apoc.mailbox"),
        (0.43f, "apoc.parking-meter"),
        (0.45f, "apoc.bus-shelter"),
        (0.47f, "apoc.street-lamp-bent"),
        (0.49f, "apoc.electrical-cabinet"),
        (0.53f, "apoc.street-name-sign"),
        (0.56f, "city.hydrant"),
        (0.60f, "city.litter-bin"),
        (0.63f, "city.round-trash-can"),
        (0.65f, "city.parking-meter"),
        (0.67f, "city.advertising-column"),
        (0.69f, "city.mailbox"),
        (0.71f, "city.park-bench"),
        (0.75f, "td.TD_Street_Lamp_01"),
        (0.76f, "td.TD_Bus_Stop"),
        (0.78f, "td.TD_Concrete_Block_Lamp"),
    ];
}

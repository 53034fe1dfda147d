/*
 * Raises a house of the street's own kinds and writes its record. The stages share fields of the
 * house: Front builds on the walls, and Lookout stands on the back storey that Roof has set. The
 * record comes last, because gilded, coping and lampSill are settled only by then.
 */
namespace Reedhaven;

static partial class TibetanHouses
{
    partial class Home
    {
        /// <summary>A house of the street's own kinds, from the ground up. Each stage goes on with the draws of the one before.</summary>
        void RaiseOwn(HouseParts P)
        {
            Footing(P, 0.95f);
            Walls(P);
            Roof(P);
            Front(P);
            Lookout(P);
            Surroundings(P);

            var parapet = isPitched ? 0 : Parapet;
            var (trade, recipe) = Trade();
            // Cut down below until they fit under the roof: three need 2 × 0.46 + 0.44 = 1.36, so
            // a roof at 1.3 leaves two.
            var storeys = Math.Clamp(floors, 1, 3);
            while (storeys > 1 && roofY - ground < (storeys - 1) * 0.46f + 0.44f) storeys--;
            var lot = Lot(trade, wallH + plinthH + parapet + (gilded ? 0.35f : 0), storeys);
            lot.wallTop = MathF.Max(roofY - ground, storeys * 0.46f + 0.08f);
            (lot.sill, lot.coping, lot.gilded) = (lampSill, coping, gilded);
            if (buildW >= 0.65f && uD >= 0.65f) (lot.facade, lot.body) = (Facade(recipe), OwnBody(storeys));
            P.placed.Add(lot);

            float x = 0.45f * topW, y = roofY + parapet;
            P.ridges.Add((F.Point(new Vector3(cx - x, y, cz)), F.Point(new Vector3(cx + x, y, cz))));
        }

        Houses.Facade Facade(Houses.Recipe recipe)
        {
            // A width of 1 gives two bays with the door in the second.
            var bays = Math.Clamp(Maths.Round(buildW / 0.44f), 1, 3);
            var facade = new Houses.Facade
            {
                recipe = recipe, lit = true, timberGround = isPitched, timberUpper = isPitched,
                ground = new Houses.GBay[bays], upper = new Houses.UBay[bays], door = bays > 1 ? 1 : 0,
            };
            facade.ground[facade.door] = use is 0 or 3 or 6 ? Houses.GBay.Counter : Houses.GBay.Door;
            return facade;
        }
    }
}

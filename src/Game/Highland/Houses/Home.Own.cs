namespace Reedhaven;

static partial class TibetanHouses
{
    partial class Home
    {
        void RaiseOwn(HouseParts P)
        {
            AddBatteredBox(P.stone, F, new(cx, ground + (plinthH - 1.05f) / 2, cz), new(buildW + 0.07f, plinthH + 1.05f, uD + 0.07f), 0.045f, PlinthStone);
            AddBatteredBox(P.plaster, F, new(cx, plinthTop + wallH / 2, cz), new(buildW, wallH, uD), 0.075f, Aged(WhiteWall, age));
            SnowBed(P.plaster, F, new(cx, plinthTop + wallH, cz), buildW * 0.9f, uD * 0.9f, 0.05f);
            var (trade, recipe) = Trade();
            var lot = Lot(trade, plinthH + wallH, floors);
            lot.wallTop = plinthH + wallH;
            lot.facade = new Houses.Facade { recipe = recipe, lit = true, ground = [Houses.GBay.Door], upper = [Houses.UBay.Window] };
            P.placed.Add(lot);
        }
    }
}

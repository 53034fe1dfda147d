namespace Reedhaven;

static partial class TibetanHouses
{
    /// <summary>One street row, and how far it is already cut into houses.</summary>
    public sealed class Street
    {
        readonly bool[]? hasBack;

        public readonly World w;
        public readonly List<(int i, int j)> cells;

        /// <summary>The side to which the fronts look, as a number and as a step from cell to cell.</summary>
        public readonly int fd, fx, fz;

        /// <summary>At the front corner of the row's start, at height 0: +x along the row, +z out of the fronts.</summary>
        public readonly Matrix4x4 frame;

        /// <summary>How many cells long it is.</summary>
        public readonly float L;

        /// <summary>Which line across the map it lies on, and the seed that all rows of this line and side share.</summary>
        public readonly int line, lineSeed;

        /// <summary>Set where the whole row is the plot of one house that was carried here.</summary>
        public readonly Houses.Lot? lot;

        /// <summary>Where the next house begins, and its number.</summary>
        public float s;
        public int unitIdx;

        /// <summary>One house of a row may carry a gilded roof.</summary>
        public bool rowHasSanctuaryRoof;

        public Street(World w, List<(int i, int j)> cells, int fd, bool[]? hasBack)
        {
            (this.w, this.cells, this.fd, this.hasBack) = (w, cells, fd, hasBack);
            (fx, fz) = Dirs[fd];
            var (i, j) = cells[0];
            frame = Matrix4x4.TRS(
                new Vector3(Grid.CellX(i) + (fx - fz) / 2f, 0, Grid.CellZ(j) + (fz + fx) / 2f), Rotation.Look(new Vector3(fx, 0, fz)), Vector3.One);
            L = cells.Count;
            line = Grid.Seed(fx == 0 ? j : i);
            lineSeed = line + fd * 131;
            lot = Houses.Lot.At(w, (i, j), fd);
        }

        /// <summary>Plans the next house; null at the end of the row.</summary>
        public Home? Next()
        {
            if (s >= L - 0.15f) return null;
            var home = new Home(this);
            s += home.uW;
            unitIdx++;
            return home;
        }

        /// <summary>Whether the plots of a cell reach over the cell behind it.</summary>
        public bool Deep((int i, int j) cell) => hasBack is not null && hasBack[cell.i + Grid.N * cell.j];

        /// <summary>A number for all that lies around some of its cells.</summary>
        public ulong Around(List<(int i, int j)> some) => RowGate.Around(w, some, fd, hasBack ?? noBack);

        static readonly bool[] noBack = new bool[Grid.N * Grid.N];

        /// <summary>Nobody has built there.</summary>
        public bool Free(int i, int j) => w.F(i, j) is Feature.None or Feature.Path or Feature.Field;

        /// <summary>The cell beyond the row's start (−1) or its end (+1).</summary>
        public (int i, int j) Beyond(int side)
        {
            var (i, j) = side < 0 ? cells[0] : cells[^1];
            return (i + side * fz, j - side * fx);
        }
    }
}

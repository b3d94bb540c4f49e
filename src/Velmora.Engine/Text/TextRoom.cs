using Velmora.Engine.Drawing;

namespace Velmora.Engine.Text;

/// <summary>
/// Finds room for painted texts on sheets. A sheet has shelves of similar height, each filled from the left. A text
/// that isn't drawn any more loses its room to others.
/// </summary>
sealed class TextRoom(Func<Painting, bool> isOver)
{
    public const int SheetSize = 1024;

    /// <summary>The heights of shelves are multiples of this, so that they suit more texts.</summary>
    const int HeightStep = 8;

    readonly List<ShelvedSheet> sheets = [];

    public int SheetCount => sheets.Count;

    /// <summary>
    /// Reserves room for a painted text: free room first, then the room of texts that aren't drawn any more, then an
    /// unused or a new sheet.
    /// </summary>
    public (Sheet Sheet, int X, int Y) Take(int width, int height, Painting painting)
    {
        foreach (var isReusing in (ReadOnlySpan<bool>)[false, true])
        foreach (var sheet in sheets)
        {
            foreach (var shelf in sheet.Shelves)
                if (shelf.Suits(height) && shelf.Take(width, painting, isReusing ? isOver : IsLost) is { } x)
                    return (sheet.Sheet, x, shelf.Top);
            if (sheet.AddShelf(height) is { } added)
                return (sheet.Sheet, added.Take(width, painting, IsLost)!.Value, added.Top);
        }

        if (sheets.Find(sheet => sheet.Shelves.TrueForAll(shelf => shelf.IsFree(isOver))) is { } unused)
            unused.Clear();
        else
            sheets.Add(new ShelvedSheet());
        return Take(width, height, painting);

        static bool IsLost(Painting painting) => painting.IsLost;
    }

    sealed class ShelvedSheet
    {
        public Sheet Sheet { get; } = new(SheetSize, SheetSize);
        public List<Shelf> Shelves { get; } = [];

        public Shelf? AddShelf(int height)
        {
            // The shelf is a little higher than needed, for the next text with one more accent.
            height = Math.Min((height + HeightStep - 1) / HeightStep * HeightStep, SheetSize);
            var top = Shelves.Count > 0 ? Shelves[^1].Top + Shelves[^1].Height : 0;
            if (top + height > SheetSize)
                return null;
            Shelves.Add(new Shelf(top, height));
            return Shelves[^1];
        }

        public void Clear()
        {
            foreach (var shelf in Shelves)
                shelf.Clear();
            Shelves.Clear();
        }
    }

    sealed class Shelf(int top, int height)
    {
        readonly List<(int Left, int Right, Painting Painting)> taken = [];

        public int Top { get; } = top;
        public int Height { get; } = height;

        /// <summary>
        /// Whether a text fits here without wasting much room: at most a quarter of the height, and one step more.
        /// </summary>
        public bool Suits(int wanted) => wanted <= Height && wanted >= Height - Height / 4 - HeightStep;

        public bool IsFree(Func<Painting, bool> isOver) => taken.TrueForAll(place => isOver(place.Painting));

        /// <returns>The left end of the room; null if there isn't enough.</returns>
        public int? Take(int width, Painting painting, Func<Painting, bool> isOver)
        {
            var left = 0;
            var first = 0;
            for (var i = 0; i <= taken.Count; i++)
            {
                if (i < taken.Count && isOver(taken[i].Painting))
                    continue;
                var right = i < taken.Count ? taken[i].Left : SheetSize;
                if (right - left >= width)
                {
                    for (var over = first; over < i; over++)
                        taken[over].Painting.IsLost = true;
                    taken.RemoveRange(first, i - first);
                    taken.Insert(first, (left, left + width, painting));
                    return left;
                }
                if (i < taken.Count)
                {
                    left = taken[i].Right;
                    first = i + 1;
                }
            }
            return null;
        }

        public void Clear()
        {
            foreach (var place in taken)
                place.Painting.IsLost = true;
            taken.Clear();
        }
    }
}

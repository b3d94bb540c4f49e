using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.House;

/// <summary>Seats that come as an armchair for one and as a sofa for two.</summary>
static class Seats
{
    /// <param name="front">Draws the front view, given the number of places; side and back likewise.</param>
    /// <param name="arm">Draws the armrest in front of a person who is seen from the side.</param>
    public static void AddSeats(
        this Album album,
        string kind,
        Action<Figure, int> front,
        Action<Figure, int> side,
        Action<Figure, int> back,
        Action<Figure> arm
    )
    {
        foreach (var (name, places) in new[] { ("armchair", 1), ("sofa", 2) })
            album.AddPiece(
                $"{kind}_{name}",
                fig => front(fig, places),
                fig => side(fig, places),
                fig => back(fig, places),
                arm
            );
    }

    /// <summary>Half the width of a seat with one or two places.</summary>
    public static double HalfWidth(int places) => places == 1 ? 15 : 31;

    /// <summary>How many pixels a seat reaches further back than one for a single person, seen from the side.</summary>
    public static int Deeper(int places) => (places - 1) * Edges.Tile;
}

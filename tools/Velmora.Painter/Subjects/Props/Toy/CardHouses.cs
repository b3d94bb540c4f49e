using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Props.Toy;

/// <summary>
/// Houses of cards, which a single blow breaks. They look fragile, unlike the playroom's solid things.
/// </summary>
sealed class CardHouses : ISubjects
{
    static readonly string[] heart = ["aa.aa", "aaaaa", ".aaa.", "..a.."];
    static readonly string[] diamond = ["..a..", ".aaa.", "aaaaa", ".aaa.", "..a.."];

    public void AddTo(Album album)
    {
        album.Add("card_house/hearts", () => House(Berry, heart));
        album.Add("card_house/diamonds", () => House(Sky, diamond));
        album.Add("card_house/heart", () => FlyingCard(Cream, 20, (Berry, heart)));
        album.Add("card_house/diamond", () => FlyingCard(Cream, -50, (Sky, diamond)));
        album.Add("card_house/back", () => FlyingCard(Berry, 65));
        album.Add("card_house/star", () => Air.Bits(ToyKit.Star));
    }

    static Picture House(Ramp back, string[] suit)
    {
        var fig = Standing(48, 56, 48);
        // no broader than its cell, or a wall beside it would cut it off
        Pair(-7, 0);
        Pair(7, 0);
        fig.Part(Polygon([(-12, -17), (12, -17), (14, -14), (-14, -14)], 1), Cream, flat: Light, contact: 1);
        Pair(1, -18);
        return fig.Image();

        // One card of each pair shows its face, the other its back.
        void Pair(double x, double foot)
        {
            fig.Part(Polygon([(x, foot - 14), (x + 4, foot - 14), (x + 7, foot), (x + 3, foot)], 1), back);
            fig.Part(
                Polygon([(x - 4, foot - 15), (x + 3, foot - 15), (x, foot), (x - 7, foot)], 1),
                Cream,
                flat: Light,
                contact: 1
            );
            fig.StampMiddle(x - 2, foot - 7, suit, new() { ['a'] = (back, Base) });
        }
    }

    static Picture FlyingCard(Ramp ramp, double angle, (Ramp Ramp, string[] Shape)? suit = null)
    {
        var fig = new Figure(20, 20, origin: (10, 10));
        var corners = new[] { 35, 145, 215, 325 }.Select(corner => OnEllipse(0, 0, 6.5, 6.5, corner + angle));
        fig.Part(Polygon([.. corners], 1), ramp);
        if (suit is { } seen)
            fig.StampMiddle(0, 0, seen.Shape, new() { ['a'] = (seen.Ramp, Base) });
        return fig.Image().Trimmed();
    }
}

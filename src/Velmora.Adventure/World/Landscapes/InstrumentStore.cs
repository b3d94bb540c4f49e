namespace Velmora.World.Landscapes;

/// <summary>
/// The store where the instruments of all other stages sleep in the moonlight, in another order each time.
/// </summary>
sealed class InstrumentStore(HouseWing wing, Storey storey)
{
    const int Tile = Layout.Tile;

    /// <summary>The rows of instruments on the floor.</summary>
    const int Rows = 3;

    /// <summary>Pixels from one row of instruments to the next.</summary>
    const int RowHeight = 112;

    static readonly string[] sleepers =
    [
        "concert_house/covered-piano",
        "concert_house/case-cello",
        "concert_house/case-trunk",
        "harp/night",
        "concert_house/case-drum",
        "concert_house/case-open",
        "tuba/night",
        "double_bass/night",
        "kettledrums/night",
        "conductors_desk/night",
        "bells/night",
        "music_box/night",
        "xylophone/night",
        "drum_kit/night",
        "grand_piano/night",
    ];

    readonly int top = storey.Row * Tile;

    public void Furnish()
    {
        wing.Lay("concert_house/moonlight", wing.Edge + 144, top + 110);
        FurnishWall();
        for (var row = 0; row < Rows; row++)
            PutDown(row);
    }

    /// <summary>Furnishes the wall, never with the same piece twice side by side.</summary>
    void FurnishWall()
    {
        string? last = null;
        var away = wing.Edge + 42;
        for (var number = 0; away < wing.End; number++)
        {
            var piece = wing.Pick(4, number, storey.Number, question: 2) switch
            {
                0 => wing.Chance(number, storey.Number, question: 0) < 0.4f ? "moon-window" : "window",
                1 => "curtain",
                2 => "window",
                _ => "cloakroom",
            };
            if (piece == last)
                piece = piece == "curtain" ? "window" : "curtain";
            var name = $"concert_house/{piece}";
            var wide = wing.Width(name);
            wing.Stand(name, away + wide / 2, piece.EndsWith("window") ? top - 6 : top + 4);
            away += wide + 10;
            last = piece;
        }
    }

    void PutDown(int row)
    {
        var order = sleepers
            .OrderBy(name => wing.Chance(Array.IndexOf(sleepers, name), storey.Number, question: 0))
            .Skip(row * sleepers.Length / Rows)
            .ToList();
        // The double bass is higher than a row, and its scroll would stick in the instrument behind it.
        if (row > 0)
            order.Remove("double_bass/night");
        var away = wing.Edge + 40 + wing.Pick(36, row, storey.Number, question: 3);
        for (var number = 0; away < wing.End; number++)
        {
            var name = order[number % order.Count];
            var wide = wing.Width(name);
            var luck = wing.Chance(away, row, question: storey.Number);
            var foot = top + 118 + row * RowHeight - (int)(luck * 8);
            wing.Stand("concert_house/shadow", away + wide / 2, foot, before: -1);
            wing.Stand(name, away + wide / 2, foot);
            away += wide + 14 + (int)(luck * 40);
        }
    }
}

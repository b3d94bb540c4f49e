namespace Velmora.World.Landscapes;

/// <summary>
/// The great hall of the concert house: rings of seats face the stage, and behind them are boxes with curtains, or an
/// organ.
/// </summary>
/// <param name="hasWay">Whether a carpet leads along the upper end of the floor.</param>
sealed class GreatHall(HouseWing wing, Storey storey, Audience audience, bool hasWay)
{
    const int Tile = Layout.Tile;

    /// <summary>Pixels from one ring of seats to the next, and from box to box.</summary>
    const int RingDistance = 46;
    const int Box = 78;

    /// <summary>
    /// The least radius of a ring, in pixels: around the smallest stages rings are no rounder than this.
    /// </summary>
    const int LeastRadius = 216;

    /// <summary>The first ring of seats on which less light falls.</summary>
    const int FarRing = 3;

    static readonly string[] boxes = ["open", "half", "shut", "open"];

    readonly int top = storey.Row * Tile;

    public void Furnish()
    {
        for (var ring = 0; wing.Edge + ring * RingDistance < wing.End; ring++)
            PutUpRing(ring);
        if (wing.Chance(storey.Number, 1, question: 0) < 0.35f)
            PutUpOrgan();
        else
            PutUpBoxes();
        // A lower chandelier would hide spectators.
        HangLamp(wing.Edge + 164, top + 26);
    }

    void PutUpRing(int ring)
    {
        for (var row = 0; row < HouseWing.FloorRows; row++)
        {
            var y = top + row * Tile;
            // The first row and the middle one stay free as ways.
            if (row is not (0 or HouseWing.FloorRows / 2))
                PutUpSeat(ring, row, (LineAt(ring, y) + LineAt(ring, y + Tile)) / 2 + 12, y + 26);
        }
    }

    void PutUpSeat(int ring, int row, int away, int foot)
    {
        var shade = ring < FarRing ? "" : "-far";
        // Other spectators come to each storey.
        var line = storey.Number * HouseWing.FloorRows + row;
        // Right below a carpet, heads would hide the way.
        var isTaken = !(hasWay && row == 1) && audience.Takes(ring, wing.Chance(ring, line, question: 2));
        wing.Stand($"concert_house/seat-side{shade}", away, foot);
        if (isTaken)
            wing.Seat($"concert_house/seat-arm{shade}", away, foot, audience.Light);
    }

    /// <summary>The pixel on which a ring of seats crosses a line. From above, circles look flat.</summary>
    int LineAt(int ring, int y)
    {
        var away = wing.Edge + 40 + ring * RingDistance;
        var high = (y - top - HouseWing.FloorRows * Tile / 2) / 2f;
        var radius = Math.Max(away, LeastRadius);
        return 2 * (int)MathF.Round((away - radius + MathF.Sqrt(radius * radius - high * high)) / 2);
    }

    void PutUpBoxes()
    {
        for (int box = 0, away = wing.Edge + 34; away < wing.End + Box; box++, away += Box)
        {
            wing.Stand(
                $"concert_house/box-{boxes[wing.Pick(boxes.Length, box, storey.Number, question: 0)]}",
                away + 40,
                top - 4
            );
            wing.Stand("concert_house/pillar-far", away + 1, top, before: 1);
        }
    }

    void PutUpOrgan()
    {
        const int pipes = 8;
        foreach (var (row, behind) in (ReadOnlySpan<(string, int)>)[("far", 44), ("night", 4)])
            for (var pipe = 0; wing.Edge + 58 + pipe * Tile < wing.End; pipe++)
            {
                var away = wing.Edge + 58 + pipe * Tile;
                var number = pipe % pipes;
                var falls = number >= pipes / 2;
                wing.Stand(
                    $"organ/{row}-{(falls ? pipes - 1 - number : number) + 1}",
                    away,
                    top - behind,
                    isTurned: !falls
                );
                wing.Stand("organ/plinth-night", away, top - behind, before: 1);
            }
    }

    void HangLamp(int away, int y)
    {
        const int inFront = 10_000;
        wing.Stand("concert_house/chandelier", away, y, inFront);
        for (var link = y - 114; link > top - HouseWing.WallRows * Tile; link -= Tile)
            wing.Stand("concert_house/chain", away, link, inFront);
    }
}

namespace Velmora.World.Landscapes;

/// <summary>
/// The first row of a great hall, right below the stage on which the boss fights. No seat is free there, and its
/// listeners are seen from behind.
/// </summary>
sealed class FrontRow(Site site, Audience audience)
{
    const int Tile = Layout.Tile;

    /// <summary>Pixels from one seat to the next.</summary>
    const int SeatWidth = 36;

    /// <summary>Pixels from the middle of the way in to the seats beside it.</summary>
    const int BesideWay = 70;

    /// <summary>Pixels from the lower end of the stage's map down to the feet of the seats.</summary>
    const int BelowStage = 28;

    public void PutUp()
    {
        var way = site.Land.Doors.First(door => door.Side == Direction.Down).X * Tile + Tile / 2;
        for (var x = way - BesideWay; x > 0; x -= SeatWidth)
            PutUpSeat(x);
        for (var x = way + BesideWay; x < site.Land.Width * Tile; x += SeatWidth)
            PutUpSeat(x);
    }

    void PutUpSeat(int x)
    {
        var foot = site.Land.Height * Tile + BelowStage;
        var listener = site.Land.Pick(Onlooker.Fairgoers, x, foot, question: 2) + 1;
        Onlooker.Seat(
            site.Layout,
            site.Pictures["concert_house/seat-back"],
            x,
            foot,
            isFlipped: false,
            audience.Light * HouseWing.BesideStage,
            new Spectator("fairgoers", $"Back{listener}")
        );
    }
}

namespace Velmora.Workshop;

/// <summary>Four keys that draw a path, a step each.</summary>
sealed class PathCross : Widget
{
    readonly Image cross = new("controls/cross");

    public PathCross()
    {
        Add(cross);
        this.Sized(cross.Picture!.Size.X, cross.Picture.Size.Y);
        Released += _ => cross.Picture = Game.Pictures["controls/cross"];
    }

    protected override void OnPressed(Finger finger)
    {
        base.OnPressed(finger);
        var way = (ToLocal(finger.Position) - Corner - Size / 2) switch
        {
            var place when MathF.Abs(place.X) > MathF.Abs(place.Y) => (place with { Y = 0 }).ToDirection(),
            var place => (place with { X = 0 }).ToDirection(),
        };
        cross.Picture = Game.Pictures[$"controls/cross-{way.ToString().ToLowerInvariant()}"];
        UI.AudioManager.Instance.PlayClick();
        WorkshopManager.Instance.Bench.Selected?.AddPath(way);
    }
}

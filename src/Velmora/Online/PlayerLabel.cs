using Velmora.Engine.Text;

namespace Velmora.Online;

/// <summary>
/// A player's name, just as he has typed it. A wind-up key beside it marks players whom the game has made up.
/// </summary>
public sealed class PlayerLabel : Row
{
    readonly Label name;
    readonly Image key = WindUpKey();

    public PlayerLabel(TextStyle style)
        : base(gap: 3)
    {
        IsRead = true;
        Add(name = new Label(style: style) { IsPlain = true, MaxLines = 1 });
        Add(key);
    }

    /// <summary>Makes the picture of the key, which turns now and then.</summary>
    public static Image WindUpKey()
    {
        var key = new Image().Sized(13, 10);
        key.Add(new Animator("wind_up_key") { IsInRealTime = true });
        return key;
    }

    /// <summary>Shrinks a name that is too long, so that the key beside it stays visible.</summary>
    protected override void Arrange()
    {
        var wanted = name.Ask(float.PositiveInfinity).X + (key.IsActiveItself ? Gap + key.Size.X : 0);
        var grow = wanted > Size.X ? 1 : 0;
        if (name.Grow != grow)
            name.Grow = grow;
        base.Arrange();
    }

    public void Show(int playerId, string username)
    {
        name.Text = username;
        key.IsActiveItself = Rival.Has(playerId);
    }
}

namespace Velmora.UI;

/// <summary>
/// The golden frame around the focused widget. While a widget has the focus, direction keys don't move the hero, and a
/// fight pauses.
/// </summary>
sealed class GoldenFrame
{
    /// <summary>How far the frame lies outside the widget. It pulses by one unit more.</summary>
    const float Reach = 3;

    readonly Image image = new Image("panels/focus").Hidden();

    /// <summary>Keeps direction keys from moving the hero.</summary>
    Hold? playerHold;

    /// <summary>Stops the time of a fight.</summary>
    Hold? pause;

    public GoldenFrame()
    {
        image.LetsTouchesPass = true;
        ScreenManager.Instance.Above.Add(image);
    }

    static Game Game => Game.Current;

    static bool IsFighting =>
        LocationManager.Instance is { IsOnTheWay: false, currentLocation: CampaignStage { IsCalm: false } }
        && !GameManager.Instance.player.dead;

    /// <summary>Puts the frame around the widget that has the focus now, or hides it.</summary>
    /// <param name="screen">The screen in front of the player.</param>
    public void Follow(ScreenBaseModel? screen)
    {
        var widget = Game.Canvas.Focus.Current;
        InputManager.InstanceOrNull?.StopPlayerMovement(ref playerHold, widget is not null);
        Game.Time.Pauses.Keep(ref pause, widget is not null && screen is { LetsPlayerWalk: true } && IsFighting);
        // The frame is visible only while the focused widget accepts a key press.
        image.IsActiveItself =
            widget is not null
            && screen is not { HearsKeys: false }
            && widget is not Pressable { OnlyTells: true }
            && !ScreenManager.Instance.Animating
            && Game.Canvas.Focus.Haste.IsReadyFor(widget)
            // Around a widget as wide as the window, the frame would lie on the window's edge.
            && widget.Width < Game.Canvas.Size.X;
        if (widget is not null)
            Surround(widget);
    }

    /// <summary>Makes the frame a little larger than the widget.</summary>
    void Surround(Widget widget)
    {
        // Corners are converted to the scene, because the gamepad beside wide windows has its own scale.
        var (low, high) = (widget.ToScene(widget.Corner), widget.ToScene(widget.Corner + widget.Size));
        // The frame pulses, so that the player also notices it around golden buttons.
        var reach = Game.Time.Real.Now % 1 < 0.5 ? Reach : Reach + 1;
        image.Size = high - low + new Vector2(reach * 2);
        image.Position = (low + high) / 2;
    }
}

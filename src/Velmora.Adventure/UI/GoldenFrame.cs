namespace Velmora.UI;

/// <summary>
/// Around the widget that keys are at. As long as there is one, the same keys don't move the hero, and nobody strikes him.
/// </summary>
sealed class GoldenFrame
{
    const float Reach = 3;

    readonly Image image = new Image("panels/focus").Hidden();
    Hold? player;
    Hold? pause;

    public GoldenFrame()
    {
        image.LetsTouchesPass = true;
        ScreenManager.Instance.Above.Add(image);
    }

    static Game Game => Game.Current;

    /// <param name="screen">Before him.</param>
    public void Follow(ScreenBaseModel? screen)
    {
        var widget = Game.Canvas.Focus.Current;
        InputManager.InstanceOrNull?.StopPlayerMovement(ref player, widget is not null);
        Game.Time.Pauses.Keep(ref pause, widget is not null && screen is { LetsPlayerWalk: true } && IsFighting);
        // Whoever sees it is heard.
        image.IsActiveItself =
            widget is not null
            && screen is not { HearsKeys: false }
            && widget is not Pressable { OnlyTells: true }
            && !ScreenManager.Instance.Animating
            && Game.Canvas.Focus.Haste.IsReadyFor(widget)
            // What fills the window would wear it on the window's edge.
            && widget.Width < Game.Canvas.Size.X;
        if (widget is not null)
            Surround(widget);
    }

    static bool IsFighting =>
        LocationManager.Instance is { IsOnTheWay: false, currentLocation: CampaignStage { IsCalm: false } }
        && !GameManager.Instance.player.dead;

    void Surround(Widget widget)
    {
        // The gamepad beside wide windows has a size of its own.
        var (low, high) = (widget.ToScene(widget.Corner), widget.ToScene(widget.Corner + widget.Size));
        // It breathes, or nobody would find it around what is golden itself.
        var reach = Game.Time.Real.Now % 1 < 0.5 ? Reach : Reach + 1;
        image.Size = high - low + new Vector2(reach * 2);
        image.Position = (low + high) / 2;
    }
}

namespace Velmora.Shops;

/// <summary>A small stage with footlights. Whatever stands there changes behind the curtain.</summary>
sealed class Theatre : Widget
{
    /// <summary>After so long the curtain hides everything.</summary>
    public const float ChangeSeconds = 0.1f;

    /// <summary>Where soles stand, from the lower edge.</summary>
    public const float Floor = 14;

    readonly Animator curtainsAnimator;

    public Theatre(Widget actor)
    {
        var curtain = new Image();
        var lights = new Image();
        Add(new Image("panels/tray").Fill());
        Add(new Wings().Fill(4).Clipping());
        Add(new Image("theatre/stage"));
        Add(actor);
        Add(curtain);
        Add(lights);
        curtainsAnimator = curtain.Add(new Animator("theatre") { IsInRealTime = true });
        lights.Add(new Animator("theatre") { IsInRealTime = true }).Play("Lights");
        this.Sized(136, 152);
    }

    public void Swish()
    {
        Game.Mixer.Play("ui_button_clothesStore_curtainSound");
        curtainsAnimator.Play("Change");
    }

    /// <summary>Curtains beside the stage, in a house that is wider than it.</summary>
    sealed class Wings : Widget
    {
        const float StageWidth = 128;

        readonly Picture wing = Game.Current.Pictures["theatre/wing"];

        protected override void Draw(Brush brush)
        {
            var middle = Corner + Size / 2;
            for (var x = (StageWidth + wing.Size.X) / 2; x < (Size.X + wing.Size.X) / 2; x += wing.Size.X)
                foreach (var side in (int[])[-1, 1])
                    brush.Picture(wing, middle + new Vector2(x * side, 0), Pose.Rest, Look.Plain);
        }
    }
}

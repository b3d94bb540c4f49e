using Velmora.Characters;
using Velmora.UI;

namespace Velmora.Bag;

/// <summary>
/// A card with a hero on a meadow, who hops when the mouse points at him. The chosen card has a golden frame; the other
/// one gets darker.
/// </summary>
sealed class HeroCard : Pressable
{
    readonly Image chosenFrame = new Image("panels/chosen").Fill(-2).Faded(0);
    readonly Widget shade = new Backdrop { IsSolid = false }
        .Fill()
        .Faded(0);
    readonly Image marker = new Image("hud/marker").At(Anchor.Top, 0, 18).Floating().Faded(0);
    readonly Animator animator;

    public HeroCard(PlayerAvatar avatar, Action choose)
        : base(choose)
    {
        var figure = new Image { Ground = Anchor.Bottom };
        animator = figure.Add(new Animator(avatar.figure) { IsInRealTime = true });
        Add(new Image("panels/tray").Fill());
        Add(
            new Widget("Scene")
            {
                new Meadow(edge: 72).Fill(),
                new Image("shadow/24") { LocalScale = new Vector2(2.6f, 2) }.At(Anchor.Bottom, 0, 12),
                figure.Sized(100, 108).At(Anchor.Bottom, 0, 18),
                shade,
            }
                .Fill(6)
                .Clipping()
        );
        Add(chosenFrame);
        Add(marker);
        Add(new Welcome());
        this.Sized(146, 196);
    }

    public void Show(bool isChosen)
    {
        chosenFrame.FadeTo(isChosen ? 1 : 0, 0.1f).InRealTime();
        marker.FadeTo(isChosen ? 1 : 0, 0.2f).InRealTime();
        shade.FadeTo(isChosen ? 0 : 0.7f, 0.2f).InRealTime();
        if (isChosen)
            Hop();
    }

    void Hop() => animator.Play("Move");

    sealed class Welcome : Component, IUpdated
    {
        bool isPointedAt;

        HeroCard Card => (HeroCard)Object;

        public void Update()
        {
            var pointer = Card.ToLocal(Game.Canvas.FromPixels(Game.Input.Pointer));
            var wasPointedAt = isPointedAt;
            isPointedAt = Game.Input.Device == InputDevice.Mouse && Card.Contains(pointer);
            if (isPointedAt && !wasPointedAt)
                Card.Hop();
        }
    }
}

using Velmora.Engine.Text;
using Velmora.UI;
using static Velmora.Dungeon.DungeonRelic;

namespace Velmora.Dungeon;

/// <summary>
/// The relic of the week inside a ring of orbs. A new orb flies into its slot; the fifth one brings the relic.
/// </summary>
public sealed class ScreenDungeonOrbs : Screen<ScreenDungeonOrbs>
{
    const float Radius = 92;
    const float FlySeconds = 0.4f;
    const float LookSeconds = 1;

    /// <summary>The height of the ring's middle. The plate below it is higher than the title above.</summary>
    const float RingY = 8;

    /// <summary>The point above the ring from which a new orb comes.</summary>
    static readonly Vector2 aboveRing = new(0, 164);

    /// <summary>How small the ring gets for a moment when an orb strikes it.</summary>
    const float StruckScale = 0.88f;

    const float StruckSeconds = 0.08f;

    readonly Image[] slots = new Image[qtyCollectibleDungeonRelicMax];
    Image orb = null!;
    Widget ring = null!;
    Image imageRelic = null!;
    Label textRelic = null!;
    Label textMissing = null!;
    bool isNew;

    /// <summary>The number of orbs that the player had before the new one.</summary>
    int known;

    bool canSkip;

    protected override bool HidesHud => true;

    /// <summary>Any key closes the screen.</summary>
    public override Widget? FirstForKeys => null;

    static DungeonRelic Relic => DungeonManager.Instance.Relic;

    protected override Widget Build()
    {
        ring = new Widget
        {
            new Image("relics/wheel").At(Anchor.Center),
            new Image().At(Anchor.Center).In(out imageRelic),
        }.Sized(232, 232);
        for (var i = 0; i < slots.Length; i++)
            ring.Add(slots[i] = new Image().At(Anchor.Center, PlaceOf(i).X, PlaceOf(i).Y));
        ring.Add(new Image("relic_orb/orb").At(Anchor.Center).In(out orb));
        var content = new Column(gap: 12, across: Align.Center, along: Align.Center)
        {
            new Rays().At(Anchor.Center, 0, RingY).Floating(),
            new Ribbon("RelicOfTheWeek", Tone.Violet),
            ring,
            new Plate(padding: (16, 8))
            {
                new Column(gap: 2)
                {
                    new Label(style: Lettering.Plate).In(out textRelic),
                    new Label(style: Lettering.OnDark with { Align = TextAlign.Middle }).In(out textMissing),
                }.Wide(220),
            },
        }.Fill();
        content.Clicked += ButtonSkipAddCollectible;
        return content;
    }

    /// <summary>Returns a slot's place, clockwise from the top.</summary>
    static Vector2 PlaceOf(int slot)
    {
        var angle = MathF.PI / 2 - slot * MathF.Tau / qtyCollectibleDungeonRelicMax;
        return new Vector2(MathF.Round(Radius * MathF.Cos(angle)), MathF.Round(Radius * MathF.Sin(angle)));
    }

    /// <summary>Shows the orbs, and whether one was just found.</summary>
    public void Open(bool withNewOrb)
    {
        // If the week has ended meanwhile, the new orb is gone.
        isNew = withNewOrb && Relic.Orbs > 0;
        if (withNewOrb)
            Screens.ShowUnasked(this);
        else
            Screens.ShowUpon(this);
    }

    public override void Show(float delay)
    {
        canSkip = !isNew;
        known = Relic.Orbs - (isNew ? 1 : 0);
        imageRelic.Picture = Game.Pictures[$"relics/{Relic.CurrentRelicDecoration.art}-large"];
        textRelic.Say(Name);
        orb.IsActiveItself = false;
        for (var i = 0; i < slots.Length; i++)
            Fill(i, isFilled: i < known);
        ShowMissing(known);
        base.Show(delay);
    }

    void ShowMissing(int found)
    {
        if (found == qtyCollectibleDungeonRelicMax)
            textMissing.Say("RelicAwake");
        else
            textMissing.Say("RelicMissesOrbs", qtyCollectibleDungeonRelicMax - found);
    }

    void Fill(int slot, bool isFilled) =>
        slots[slot].Picture = Game.Pictures[isFilled ? "relics/slot-full" : "relics/slot"];

    protected override void EndShow()
    {
        if (isNew)
            StartRoutine(AnimateAddCollectible(known));
    }

    IEnumerator<Wait> AnimateAddCollectible(int slot)
    {
        orb.IsActiveItself = true;
        orb.LocalScale = Vector2.Zero;
        orb.ScaleTo(2, FlySeconds).Ease(Ease.InOutQuad).InRealTime();
        Fly(aboveRing / 2, aboveRing);
        yield return Wait.RealSeconds(FlySeconds);

        orb.ScaleTo(1, FlySeconds).Ease(Ease.InQuad).InRealTime();
        Fly(aboveRing, PlaceOf(slot));
        yield return Wait.RealSeconds(FlySeconds);

        orb.IsActiveItself = false;
        Fill(slot, isFilled: true);
        ShowMissing(slot + 1);
        Game.Mixer.Play("ui_dungeon_orbFit");
        ring.ScaleTo(StruckScale, StruckSeconds).Repeat(Loop.Yoyo, 2).InRealTime();
        yield return Wait.RealSeconds(LookSeconds);
        canSkip = true;

        void Fly(Vector2 from, Vector2 to) =>
            Game
                .Tweens.Value(orb, 0, 1, FlySeconds, share => orb.AnchoredPosition = Vector2.Lerp(from, to, share))
                .Ease(Ease.InQuad)
                .InRealTime();
    }

    public override void Back() => ButtonSkipAddCollectible();

    public override void Confirm() => ButtonSkipAddCollectible();

    public void ButtonSkipAddCollectible()
    {
        if (canSkip)
            ButtonClose();
    }
}

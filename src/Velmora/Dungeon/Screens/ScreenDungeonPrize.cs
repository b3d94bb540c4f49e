using Velmora.UI;

namespace Velmora.Dungeon;

/// <summary>A card for an unlocked entry: a new chest, or a greater depth.</summary>
public sealed class ScreenDungeonPrize : Screen<ScreenDungeonPrize>
{
    /// <summary>
    /// How much lower than the middle of its field the picture is, because the ribbon covers the upper edge.
    /// </summary>
    const float BelowRibbon = 7;

    Image imageChestUnlocked = null!;
    Label textChestUnlocked = null!;
    Label textChestUnlockedDescription = null!;

    protected override bool HidesHud => true;
    protected override bool ComesUnasked => true;

    protected override Widget Build() =>
        new Column(gap: 10, across: Align.Center, along: Align.Center)
        {
            new Widget
            {
                new Rays().At(Anchor.Center),
                new Image("panels/slot-chosen").Fill(),
                new Widget
                {
                    new Image("panels/plate").Fill(),
                    new Widget
                    {
                        new Image("hud/glow") { LocalScale = new Vector2(2) }.At(Anchor.Center),
                        new Image().At(Anchor.Center, 0, -BelowRibbon).In(out imageChestUnlocked),
                    }
                        .FillTop(2)
                        .High(124)
                        .Clipping(),
                    new Column(along: Align.Center) { new Label(style: Lettering.Plate).In(out textChestUnlocked) }
                        .FillBottom((6, 3))
                        .High(30),
                }
                    .FillTop(6)
                    .High(158),
                new Column(along: Align.Center)
                {
                    new Label(style: Lettering.Text).In(out textChestUnlockedDescription),
                }
                    .FillBottom((10, 6))
                    .High(52),
                new Ribbon("NewPrize", Tone.Berry).At(Anchor.Top, 0, 14),
            }.Sized(176, 226),
            new MainButton("Ok", ButtonClose).Wide(176),
        }.Fill();

    public void Set(DungeonContent content)
    {
        ContainerDungeonContent.ShowPicture(imageChestUnlocked, content);
        // A chest is smaller than a view of the depths.
        imageChestUnlocked.LocalScale = new Vector2(content.IsChest ? 3 : 2);
        textChestUnlocked.Text = content.Name(fontSize: 8);
        textChestUnlockedDescription.Text = content.IsChest
            ? content.Description
            : Game.Texts[$"DungeonTilesetOpen{content.contentLevel}"];
    }

    protected override IEnumerator<Wait> AnimateOpen()
    {
        Game.Mixer.Play("ui_dungeon_unlockContent");
        return base.AnimateOpen();
    }

    public override void Back() => ButtonClose();
}

using Velmora.Characters;
using Velmora.Props;
using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>A gift on the floor of a store, which sparkles so that the player doesn't overlook it.</summary>
[Template("IT-TutorialPants", "category=Pants id=2 shadow=12 art=coin type=gold")]
[Template("IT-TutorialAccessory", "category=Accessory id=4 shadow=12 art=coin type=gold")]
public sealed class ItemDropTutorial : ItemDrop
{
    /// <summary>The gift's height above the ground in pixels, the same as for coins.</summary>
    const float HoverPixels = 5;

    Particles particleShine = null!;

    public PlayerEquipment playerEquipment = null!;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        blockMagnet = true;
        Animator.Enabled = false;
        particleShine = Object.AddChild("Shine").Add(new Particles("root_king_trophy/Shine"));
        particleShine.Object.LocalPosition = new Vector2(0, 0.4f);
        playerEquipment = PlayerEquipmentManager.Instance.GetEquipmentById(
            parameters.One<PlayerEquipment.Category>("category"),
            parameters.Number("id")
        )!;
        Still = Game.Pictures[playerEquipment.iconSprite];
        Sprite.Picture = Still;
        Sprite.Pose = Pose.Rest with { Shift = new Vector2(0, Still.Size.Y / 2 + HoverPixels) };
        ColorSwapTool.Instance.ChangeToTargetColors(Sprite, playerEquipment.listColorSwap);
    }

    public override void Drop(Vector2Int cell, Vector2? target = null)
    {
        base.Drop(cell, target);
        particleShine.Play();
    }

    protected override void OnCollect()
    {
        particleShine.Stop();
        PlayerEquipmentManager.Instance.Give(playerEquipment);
        ScreenItemEarned.Instance.Set(playerEquipment, methodAfterSkip: null);
        ScreenManager.Instance.ShowUpon(ScreenItemEarned.Instance);
    }
}

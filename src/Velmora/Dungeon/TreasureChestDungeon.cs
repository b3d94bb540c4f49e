using Velmora.Prizes;
using Velmora.Props;
using Velmora.UI;

namespace Velmora.Dungeon;

/// <summary>
/// A chest of the dungeon, whose look tells what it holds. The reward rises out of it before a turning shine; then the
/// way on opens.
/// </summary>
[Template("TC-DungeonChest", "shadow=20")]
public sealed class TreasureChestDungeon : TreasureChest
{
    const float EndSeconds = 1;
    const float ShowSeconds = 1.2f;
    const float GrowSeconds = 0.4f;
    const float RiseSeconds = 0.6f;

    /// <summary>Seconds after which the risen reward fades away, because the screen shows it by then.</summary>
    const float FadeAfterSeconds = 1.6f;

    const float FadeSeconds = 0.2f;

    /// <summary>Coins and gems fall within so many cells of the chest.</summary>
    const int DropRadius = 2;

    /// <summary>The radius of the chest's light, which can be seen from the door.</summary>
    const float LightRadius = 3.6f;

    /// <summary>How high the reward rises above the chest's opening.</summary>
    const float RiseHeight = 1.75f;

    /// <summary>The point from which the reward rises.</summary>
    static readonly Vector2 opening = new(0, 0.7f);

    static readonly Color gold = Color.Parse("#ffd860");

    Reward reward = null!;
    SceneObject contentParent = null!;
    Sprite spriteContent = null!;
    Sprite spriteShine = null!;

    protected override string Sparks => "prize_chest/Sparks";

    protected override void Build(Parameters parameters)
    {
        var (chest, content) = DungeonManager.Instance.CurrentChest;
        reward = content;
        base.Build(Parameters.Parse($"art={chest.ChestArt}").Over(parameters));
        ColorSwapTool.Instance.Dye(spriteRenderer, chest.ChestColors);
        spriteRenderer.IsUnlit = true;

        Object.AddChild("Light").Add(new PointLight { Range = LightRadius, Color = gold });

        contentParent = Object.AddChild("Content");
        contentParent.LocalPosition = opening;
        contentParent.LocalScale = Vector2.Zero;
        var shine = contentParent.AddChild("Shine");
        spriteShine = shine.Add(new Sprite { Glows = true });
        shine.Add(new Animator("prize_chest")).Play("Rays");
        spriteContent = contentParent.AddChild("Piece").Add(new Sprite { IsUnlit = true });
    }

    public override void UpdateDepth(int row, int extra = 0)
    {
        base.UpdateDepth(row, extra);
        // The reward is drawn in front of everything.
        spriteShine.UpdateSpriteDepth(row + 3);
        spriteContent.UpdateSpriteDepth(row + 3, extra: 1);
    }

    protected override void OnOpen()
    {
        DungeonManager.Instance.OnChestOpened();
        if (reward.Prizes is [Hoard hoard])
            StartRoutine(Shower(hoard, Drop));
        else if (!reward.IsOwned)
        {
            reward.Own();
            AnimateContentAppearing(reward.Prizes[0]);
        }
        CallInRealTime(EndRoom, EndSeconds);
    }

    void EndRoom() => LocationManager.Instance.EndStage(dontReceivePuzzleXp: false);

    void Drop(ItemManager.CoinType? coin)
    {
        var items = ItemManager.Instance;
        var from = Object.LocalPosition;
        if (coin is { } type)
            items.DropCoins(type, from, currentPosIndex, 1, DropRadius, isDiffuse: true);
        else
            items.DropItemRandomPosition(
                ItemManager.ItemType.Gem,
                from,
                currentPosIndex,
                1,
                DropRadius,
                isDiffuse: true
            );
    }

    /// <summary>Shows the reward above the chest first, and then large on the screen.</summary>
    void AnimateContentAppearing(Prize piece)
    {
        Call(ShowReward, ShowSeconds);
        spriteContent.Picture = piece.Picture;
        ColorSwapTool.Instance.ChangeToTargetColors(spriteContent, piece.Colors);
        contentParent.ScaleTo(1, GrowSeconds).Ease(Ease.OutBack);
        contentParent.MoveLocalYTo(opening.Y + RiseHeight, RiseSeconds).Ease(Ease.OutBack);
        spriteContent.FadeTo(0, FadeSeconds).Delay(FadeAfterSeconds);
        spriteShine.FadeTo(0, FadeSeconds).Delay(FadeAfterSeconds);
    }

    void ShowReward() => reward.Celebrate();
}

using Velmora.Characters;
using Velmora.Props;

namespace Velmora.Minigames;

/// <summary>The opponent in a duel. Only his recording moves him.</summary>
[Template("PM-Rival")]
[OnGrid(TileCodes.PLAYER_MINIGAME, Layer.Above)]
public sealed class PlayerMinigame : Guest
{
    /// <summary>Dresses the opponent as he was when he played. Unknown clothes are left out.</summary>
    public void Dress(MatchInfo match) =>
        Dress(
            PlayerAvatarManager.Instance.GetAvatarById(match.opponentAvatarId),
            PlayerEquipmentManager.Instance.Read(match.opponentEquipments).Values
        );

    public void Rejoice() => Hop();

    public void Strike(ObjectMG1 target, Direction towards)
    {
        Touch(towards);
        target.Hit(towards.ToVector2(), isPlayer: false);
    }
}

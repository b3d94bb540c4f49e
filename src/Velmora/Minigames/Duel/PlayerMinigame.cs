using Velmora.Characters;
using Velmora.Props;

namespace Velmora.Minigames;

/// <summary>The other duellist. Only his recording moves him.</summary>
[Template("PM-Rival")]
[OnGrid(TileCodes.PLAYER_MINIGAME, Layer.Above)]
public sealed class PlayerMinigame : Guest
{
    /// <summary>As his record tells; what isn't known is left out.</summary>
    public void Dress(MatchInfo match) =>
        Dress(
            PlayerAvatarManager.Instance.GetAvatarById(match.opponentAvatarId),
            PlayerEquipmentManager.Instance.Read(match.opponentEquipments).OfType<PlayerEquipment>()
        );

    public void Rejoice() => Hop();

    public void Strike(ObjectMG1 target, Direction towards)
    {
        Touch(towards);
        target.Hit(towards.ToVector2(), isPlayer: false);
    }
}

using Velmora.Enemies;
using Velmora.Props;
using Velmora.World.Maps.Rules;

namespace Velmora.Lessons;

/// <summary>
/// The slimes that come out of the red portal. The first ones only frighten the hero; others take their place, and he
/// has to fight them.
/// </summary>
/// <param name="place">The object below which the slimes live.</param>
sealed class PortalSlimes(SceneObject place, RedPortal portal)
{
    readonly List<Enemy> frightening = [];

    /// <summary>Sends a slime that only frightens the hero, with a flash.</summary>
    /// <param name="path">How the slime walks.</param>
    public void Frighten([ContentName(ContentKind.Template)] string kind, string path)
    {
        var slime = Send(kind, default, path, startDelay: 0);
        slime.dontDropCoins = true;
        slime.dontReceiveXp = true;
        foreach (var picture in slime.Object.FindAllBelow<Sprite>())
        {
            picture.Flash = 1;
            picture.FlashTo(0, 0.15f).Delay(0.15f);
        }
        place.Game.Mixer.Play("misc_redPortal_spawnMonster", at: portal.Object.Position);
        frightening.Add(slime);
    }

    /// <summary>Replaces the slimes by others that fight.</summary>
    public void BeginFight(string[] paths)
    {
        foreach (var slime in frightening)
            slime.Die();
        foreach (var (slime, path) in Opening.Slimes.Zip(paths))
            Send(slime.Template, slime.FromPortal, path, slime.Delay);
    }

    /// <param name="fromPortal">The distance from the portal, in columns and rows.</param>
    /// <param name="startDelay">Seconds before the slime begins to walk.</param>
    Enemy Send([ContentName(ContentKind.Template)] string kind, Vector2Int fromPortal, string path, float startDelay)
    {
        var cell = new Vector2Int(portal.currentPosIndex.x + fromPortal.x, portal.currentPosIndex.y + fromPortal.y);
        var made = place.Game.Templates.Make(kind, place, Parameters.Parse($"path={path}"));
        made.LocalPosition = cell.Centre;
        made.ScaleTo(1, 0.3f).Ease(Ease.OutBack);

        var slime = made.Get<Enemy>()!;
        slime.startDelay = startDelay;
        slime.Set(cell);
        slime.Join(slime.Place);
        LocationManager.Instance.Grid.PutObjectOnPosition(cell, TileCodes.ENEMY, made);
        slime.WakeUp();
        return slime;
    }
}

using Velmora.Progression;
using Velmora.Props;
using Velmora.UI;

namespace Velmora.Bosses;

/// <summary>
/// The fall of a boss who has felt the last blow. The hero only watches how the boss struggles, whirls and turns into a
/// trophy; then the way on is open, and a letter lies before it.
/// </summary>
sealed class Downfall(Boss boss)
{
    const float WhiteSeconds = 0.1f;
    const float StruggleSeconds = 3.4f;
    const float WhirlSeconds = 3.5f;

    // Moments that are heard, in seconds after the white flash. They are drawn, too: a boss's clip "Whirl" and its
    // trophy's clips "Fall" and "Land" begin at them.
    const float BurstAt = 4.66f;
    const float FallAt = 6.5f;
    const float LandAt = 6.75f;

    readonly Player hero = GameManager.Instance.player;
    readonly Door wayOn = LocationManager.Instance.currentStage!.GetExitDoor()!;

    public IEnumerator<Wait> Run()
    {
        using (new Spectacle())
        {
            ScreenFade.Instance.FadeInScreenToWhite(WhiteSeconds);
            yield return Wait.Seconds(WhiteSeconds);

            using var closeUp = CameraController.Instance.ComeCloser(boss.Object.LocalPosition + boss.Middle);
            ScreenIngame.Instance.bossHealthBar.Hide();
            if (boss.VictorCell is { } cell)
                GameManager.Instance.MovePlayerTo(cell, facing: Direction.Up);
            LeaveLetter();
            var trophy = ItemManager.Instance.Show<ItemDropTrophy>(boss.Trophy, boss.TrophyCell);
            trophy.Appear();
            boss.Struggle();
            Play("enemy_forestBoss_morphToTrophy", delay: BurstAt);
            Play("misc_trophyBoss_fall", delay: FallAt);
            Play("misc_trophyBoss_step", delay: LandAt);
            CameraController.Shake(duration: 0.7f, amount: 1.5f, delay: BurstAt);
            CameraController.Shake(duration: 0.1f, amount: 2, delay: LandAt);
            ScreenFade.Instance.FadeOutScreen(0.2f);
            yield return Wait.Seconds(StruggleSeconds);

            boss.StopStruggling();
            boss.LightUpTrophy(WhirlSeconds);
            yield return Wait.Seconds(WhirlSeconds);

            boss.TurnIntoTrophy();
            trophy.Land();
            yield return Wait.Seconds(boss.QuietSeconds);
        }
        boss.Limelight.GoOut();
        // The hero now takes an item that has fallen on his cell.
        boss.Grid.ItemAt<ItemDrop>(hero.currentPosIndex)?.Collect();
        hero.MoveAgain();
        LevelingSystem.Instance.AddXp(boss.XpAmount, isHard: false);
        LevelingSystem.Instance.ReceiveXpAfterCompleteLevel();
    }

    void LeaveLetter()
    {
        if (boss.Letter is not { } world)
            return;
        var cell = boss.LetterCell(wayOn.currentPosIndex);
        // Under the hero or the trophy, the letter would open in the middle of this scene.
        while (cell == boss.TrophyCell || cell == hero.currentPosIndex)
            cell += Direction.Right;
        var letter = ItemManager.Instance.Show<ItemDropLetter>("IT-Letter", cell);
        letter.keyMessageLetter = world;
        ItemManager.Instance.Lay(letter);
    }

    void Play([ContentName(ContentKind.Sound)] string sound, float delay) =>
        boss.Game.Mixer.Play(sound, at: boss.Object.Position + boss.Middle, delay: delay, owner: boss);
}

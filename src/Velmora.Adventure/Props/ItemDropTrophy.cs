using Velmora.Prizes;
using Velmora.UI;

namespace Velmora.Props;

/// <summary>A boss's trophy. The hero who picks it up gets it for his house.</summary>
[Template("IT-TrophyForest", "art=root_king_trophy type=trophy shadow=16 id=1")]
[Template("IT-TrophyToy", "art=wind_up_lord_trophy type=trophy shadow=16 id=2")]
[Template("IT-TrophyMusic", "art=maestro_trophy type=trophy shadow=16 id=3")]
[Template("IT-TrophyForestHard", "art=root_king_hard_trophy type=trophy shadow=16 id=4")]
[Template("IT-TrophyToyHard", "art=wind_up_lord_hard_trophy type=trophy shadow=16 id=5")]
[Template("IT-TrophyMusicHard", "art=maestro_hard_trophy type=trophy shadow=16 id=6")]
public sealed class ItemDropTrophy : ItemDrop
{
    Particles particleShine = null!;

    public int trophyId;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        trophyId = parameters.Number("id");
        blockMagnet = true;
        particleShine = Object.AddChild("Shine").Add(new Particles($"{parameters.Text("art")}/Shine"));
        particleShine.Object.LocalPosition = new Vector2(0, 0.6f);
    }

    /// <summary>The decoration that a trophy is in the hero's house. Each one exists only once.</summary>
    public static Prize Prize(int trophy) => Prizes.Prize.Named("decoration", $"Trophy:{trophy}");

    /// <summary>Lets the trophy come out of a whirl and drop. The whirl has a shadow of its own.</summary>
    public void Appear()
    {
        Animator.Trigger("Appear");
        shadow.IsActiveItself = false;
    }

    /// <summary>Lays the trophy on its cell, where the hero can take it.</summary>
    public void Land()
    {
        shadow.IsActiveItself = true;
        particleShine.Play();
        ItemManager.Instance.Lay(this);
    }

    protected override void OnCollect()
    {
        particleShine.Stop();
        var prize = Prize(trophyId);
        prize.Own();
        ScreenItemEarned.Instance.Set(prize, methodAfterSkip: null);
        ScreenManager.Instance.ShowUpon(ScreenItemEarned.Instance);
    }
}

using Velmora.UI;

namespace Velmora.Props;

/// <summary>Lies ready where the boss of a world has fallen. Who takes it reads it at once.</summary>
[Template("IT-Letter", "art=letter")]
public sealed class ItemDropLetter : ItemDrop
{
    Particles particleShine = null!;

    /// <summary>Whose letter it is: "Forest".</summary>
    public string keyMessageLetter = "";

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        particleShine = Object.AddChild("Shine").Add(new Particles("letter/Shine"));
    }

    public override void Set(Vector2Int cell)
    {
        base.Set(cell);
        particleShine.Play();
    }

    public override void Drop(Vector2Int cell, Vector2? target = null)
    {
        base.Drop(cell, target);
        canCollect = true;
    }

    protected override void OnCollect()
    {
        particleShine.Stop();
        ScreenLetter.Instance.Set(keyMessageLetter);
        ScreenManager.Instance.ShowUpon(ScreenLetter.Instance);
    }
}

using Velmora.UI;

namespace Velmora.Props;

/// <summary>
/// A letter that lies ready when the boss of a world has fallen. It opens as soon as the hero takes it.
/// </summary>
[Template("IT-Letter", "art=letter")]
public sealed class ItemDropLetter : ItemDrop
{
    Particles particleShine = null!;

    /// <summary>The world to which the letter belongs, such as "Forest".</summary>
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

namespace Velmora.Props;

/// <summary>A heart that heals the hero.</summary>
[Template("IT-Heart", "art=heart")]
public sealed class ItemDropHeart : ItemDrop
{
    /// <summary>The hearts that the hero gets back: enough to fill all that he has lost.</summary>
    const int Hearts = 5;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        // The light goes together with the shadow when the heart is taken.
        shadow.AddChild("Gleam").Add(new Sprite("heart/gleam"));
    }

    protected override void OnCollect()
    {
        GameManager.Instance.player.HP += Hearts;
        Game.Mixer.Play("misc_checkpointHeart_get", at: Object.Position);
    }
}

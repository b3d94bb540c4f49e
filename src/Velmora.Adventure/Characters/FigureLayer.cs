namespace Velmora.Characters;

/// <summary>
/// One layer of a large figure in the interface, such as its body or its shirt. It is animated even while the game is
/// paused.
/// </summary>
sealed class FigureLayer : Image
{
    readonly Animator animator;

    public FigureLayer()
    {
        Ground = Anchor.Bottom;
        animator = Add(new Animator { IsInRealTime = true });
        this.Fill();
    }

    public bool IsAwake
    {
        set => animator.Enabled = value;
    }

    public void Dress(string sheet, IReadOnlyList<ColorSwapColors> colors)
    {
        animator.Subject = Game.Pictures.Subject(sheet);
        ColorSwapTool.Instance.ChangeToTargetColors(this, colors);
    }

    public bool Knows(string clip) => animator.Subject!.Clips.ContainsKey(clip);

    public void Play(string clip) => animator.Play(clip);
}

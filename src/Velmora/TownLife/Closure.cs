namespace Velmora.TownLife;

/// <summary>A barrier with a lock in front of a house, as long as that is closed.</summary>
public sealed class Closure : Component
{
    SceneObject board = null!;
    Func<bool> isClosed = null!;

    public bool IsClosed => board.IsActiveItself;

    /// <param name="house">The house, whose picture must exist already.</param>
    /// <param name="picture">The picture of the barrier.</param>
    public static void Add(SceneObject house, [ContentName(ContentKind.Picture)] string picture, Func<bool> isClosed)
    {
        var closure = house.Add<Closure>();
        closure.board = house.AddChild("Closed");
        closure.isClosed = isClosed;
        closure.board.Add(new Sprite(picture));
    }

    protected override void Start() => Look();

    /// <summary>The player may have opened the house since he was last in the town.</summary>
    protected override void OnEnabled()
    {
        TutorialManager.Instance.StepBegan += Look;
        if (IsStarted)
            Look();
    }

    protected override void OnDisabled() => TutorialManager.Instance.StepBegan -= Look;

    void Look() => board.IsActiveItself = isClosed();
}

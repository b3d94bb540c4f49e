namespace Velmora.TownLife;

/// <summary>Lies before a house as long as that is closed, with a lock that is seen from afar.</summary>
public sealed class Closure : Component
{
    SceneObject board = null!;
    Func<bool> isClosed = null!;

    public bool IsClosed => board.IsActiveItself;

    /// <param name="house">Its picture is there already.</param>
    /// <param name="picture">What lies before it.</param>
    public static void Add(SceneObject house, [ContentName(ContentKind.Picture)] string picture, Func<bool> isClosed)
    {
        var closure = house.Add<Closure>();
        (closure.board, closure.isClosed) = (house.AddChild("Closed"), isClosed);
        closure.board.Add(new Sprite(picture));
    }

    protected override void Start() => Look();

    /// <summary>He comes home, and may have won what opens it.</summary>
    protected override void OnEnabled()
    {
        TutorialManager.Instance.StepBegan += Look;
        if (IsStarted)
            Look();
    }

    protected override void OnDisabled() => TutorialManager.Instance.StepBegan -= Look;

    void Look() => board.IsActiveItself = isClosed();
}

namespace Velmora.Workshop;

/// <summary>A picture that shows all worlds in turn.</summary>
sealed class WorldPictures : Image
{
    const float RestSeconds = 2;
    const float TurnSeconds = 0.15f;

    static readonly string[] pictures =
    [
        .. Worlds.All.Select(world => $"world_pictures/{world.Name.ToLowerInvariant()}"),
    ];

    public WorldPictures()
        : base(pictures[0]) => Add(new Leafing(this));

    sealed class Leafing(Image image) : Component
    {
        protected override void Start() => StartRoutine(Leaf());

        IEnumerator<Wait> Leaf()
        {
            for (var next = 1; ; next = (next + 1) % pictures.Length)
            {
                yield return Wait.RealSeconds(RestSeconds);
                image.ScaleTo(Vector2.UnitY, TurnSeconds).InRealTime();
                yield return Wait.RealSeconds(TurnSeconds);
                image.Picture = Game.Pictures[pictures[next]];
                image.ScaleTo(1, TurnSeconds).InRealTime();
            }
        }
    }
}

/// <summary>A picture of the test room, with a glitch now and then.</summary>
sealed class TestRoomPicture : Image
{
    public TestRoomPicture()
        : base("test_room/rest")
    {
        Add(new Animator("test_room") { IsInRealTime = true });
        Add(new Glitches());
    }

    sealed class Glitches : Component
    {
        protected override void Start() => StartRoutine(Live());

        IEnumerator<Wait> Live()
        {
            while (true)
            {
                yield return Wait.RealSeconds(Game.Whims.Between(4f, 8f));
                Get<Animator>()!.Trigger("Glitch");
            }
        }
    }
}

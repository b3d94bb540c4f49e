namespace Velmora.World;

/// <summary>What is seen of blows and bumps in any place: arcs, flashes, and dust at walls.</summary>
public sealed class BlowEffects : Manager<BlowEffects>
{
    internal WallDust WallDust { get; private set; } = null!;
    internal Slash Slash { get; private set; } = null!;
    internal Impact Impact { get; private set; } = null!;
    internal Slash Wound { get; private set; } = null!;

    protected override void OnCreated()
    {
        WallDust = Game.Root.Add<WallDust>();
        Slash = Game.Root.Add<Slash>();
        Impact = Game.Root.Add<Impact>();
        Wound = Game.Root.AddChild("Wound").Add(new Slash { Color = Color.Parse("#f0415d") });
    }
}

public static class PlaceEffects
{
    /// <summary>How far below the middle of his cell the hero's soles touch the ground, in cells.</summary>
    const float SolesBelowMiddle = 0.1f;

    static BlowEffects Effects => BlowEffects.Instance;

    extension(LocationManager places)
    {
        /// <summary>Chooses the dust that flies off the walls of a new stage, as its world has it.</summary>
        public void SetStageProperties(Stage stage) => Effects.WallDust.Choose(Worlds.Of(stage.map));

        /// <summary>Shows dust where a character runs into a wall.</summary>
        public void PlayParticleWall(Vector2 pos, Vector2 dir) => Effects.WallDust.Play(pos, dir);

        /// <summary>Lets a little dust rise where the hero lands on a path.</summary>
        internal void LandingDust(Player hero)
        {
            // The player's house has no map, and not every world has such dust.
            if (places.currentLocation is not { map: { } map, WorldAround.PathDust: { Length: > 0 } dust } place)
                return;
            var cell = hero.currentPosIndex;
            if (Landscapes.Landscape.IsPath(map, cell))
                Particles.Burst(
                    dust,
                    place.Object,
                    cell.Centre - new Vector2(0, SolesBelowMiddle),
                    hero.spriteShadow.Order
                );
        }

        /// <summary>Shows the arc of a blow.</summary>
        public void AttackEffect(Vector2 pos, Vector2 dir) => Effects.Slash.Play(pos, dir, scale: 1, speed: 1);

        /// <summary>Shows the flash where a blow lands.</summary>
        internal void ImpactEffect(Vector2 pos, Vector2 dir, float scale, bool isCut) =>
            Effects.Impact.Play(pos, dir, scale, isCut);

        /// <summary>Shows from where the hero has been hit.</summary>
        internal void WoundEffect(Vector2 pos, Vector2 dir) => Effects.Wound.Play(pos, dir, scale: 1, speed: 0.5f);

        /// <summary>Shows a quick cut through bushes.</summary>
        public void CutEffect(Vector2 pos, Vector2 dir) => Effects.Slash.Play(pos, dir, scale: 0.8f, speed: 2);
    }
}

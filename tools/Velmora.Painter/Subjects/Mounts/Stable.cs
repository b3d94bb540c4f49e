using Velmora.Painter.Subjects.Characters;

namespace Velmora.Painter.Subjects.Mounts;

/// <summary>
/// All mounts, one line each. Parts that cover the rider have a sheet of their own, such as mount_boar_ink_front.
/// </summary>
sealed class Stable : ISubjects
{
    static readonly (string Kind, Mount[] Mounts)[] kinds =
    [
        (
            "slime",
            [
                new SlimeMount { Ramp = Sky, Wears = SlimeMount.Sprouts },
                new SlimeMount { Ramp = Berry, Wears = SlimeMount.Horns },
                new SlimeMount { Ramp = Leaf, Wears = SlimeMount.Ears },
                new SlimeMount { Ramp = Gold, Wears = SlimeMount.Crown },
                new SlimeMount { Ramp = Violet, Wears = SlimeMount.Wings },
            ]
        ),
        (
            "leaf",
            [
                new FloatingLeaf { Ramp = Ember },
                new FloatingLeaf
                {
                    Ramp = Gold,
                    Lobes = 16,
                    Notch = 0.88,
                },
                new FloatingLeaf
                {
                    Ramp = Violet,
                    Lobes = 5,
                    Notch = 0.5,
                },
            ]
        ),
        (
            "tortoise",
            [
                new Tortoise { Ramp = Ember, Skin = Water },
                new Tortoise
                {
                    Ramp = Sky,
                    Skin = Meadow,
                    Load = Loads.Palm,
                },
                new Tortoise
                {
                    Ramp = Violet,
                    Skin = Petal,
                    Load = Loads.Spikes,
                },
                new Tortoise
                {
                    Ramp = Gold,
                    Skin = Leaf,
                    Load = Loads.Pennant,
                },
            ]
        ),
        (
            "snail",
            [
                new Snail { Ramp = Straw },
                new Snail { Ramp = Berry, Load = Loads.Toadstools },
                new Snail { Ramp = Sky, Load = Loads.Spire },
                new Snail { Ramp = Violet, Load = Loads.Crystals },
            ]
        ),
        (
            "boar",
            [
                new Boar { Ramp = Stone, Mane = Soil },
                new Boar
                {
                    Ramp = Ink,
                    Mane = Violet,
                    Length = 8,
                    Tusk = 5,
                },
                new Boar { Ramp = Petal, Tusk = 2 },
            ]
        ),
        (
            "dragonfly",
            [
                new Dragonfly { Ramp = Sky },
                new Dragonfly { Ramp = Berry, End = Dragonfly.Heart },
                new Dragonfly
                {
                    Ramp = Gold,
                    Broad = 8,
                    End = Dragonfly.Fan,
                },
            ]
        ),
    ];

    public void AddTo(Album album)
    {
        foreach (var (kind, mounts) in kinds)
        foreach (var mount in mounts)
        {
            var sheet = $"mount_{kind}_{mount.Ramp.ToString().ToLowerInvariant()}";
            album.Add($"{sheet}/icon", mount.Icon);
            if (mount.Trail is { } trail)
                album.Add($"{sheet}/trail", () => trail);
            foreach (var view in mount.Views)
            foreach (var now in Enumerable.Range(0, Mount.Steps))
            {
                var name = $"{Way(view)}-{now + 1}";
                album.Add($"{sheet}/{name}", () => mount.Back(view, now));
                if (mount.HasFront(view))
                    album.Add($"{sheet}_front/{name}", () => mount.Front(view, now));
            }
        }
    }

    /// <summary>The direction in which a mount moves when it is seen in a view.</summary>
    static string Way(View view) =>
        view switch
        {
            View.Front => "down",
            View.Back => "up",
            _ => "side",
        };
}

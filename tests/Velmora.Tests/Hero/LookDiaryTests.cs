using System.Globalization;
using System.Numerics;
using Velmora.Characters;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sprites;
using Velmora.Engine.Time;
using Velmora.UI;

namespace Velmora.Tests.Hero;

/// <summary>
/// Tells how the hero, a guest, and the words above them look while they do something. A look names the pictures that
/// share a place, a shape and a colour.
/// </summary>
public sealed class LookDiaryTests
{
    const int StepsALook = GameTime.StepsPerSecond / 12;

    static readonly Key[] ways = [Key.Right, Key.Up, Key.Left, Key.Down];

    readonly List<string> lines = [];

    [Fact]
    public void He_looks_as_ever_whatever_he_does()
    {
        const string alone = "#####\n#...#\n#.@.#\n#...#\n#####";
        Tell("walks", alone, Walk);
        Tell("runs into walls", "###\n#@#\n###", Walk);
        Tell("pushes", "######\n#@o..#\n######", static game => game.Hold(Key.Right, 0.1));
        Tell("strikes", "#####\n#.s.#\n#s@s#\n#.s.#\n#####", Walk);
        Tell(
            "strikes with a sword",
            "#####\n#.s.#\n#s@s#\n#.s.#\n#####",
            static _ => PlayerEquipmentManager.Instance.EquipEquipment(Piece(PlayerEquipment.Category.Accessory, 4), 0),
            Walk
        );
        Tell("leans against a stone", "####\n#@o#\n####", static game => game.Hold(Key.Right, 0.02));
        Tell("breaks a pot", "#####\n#@u.#\n#####", static game => game.Hold(Key.Right, 0.02));
        Tell("opens a chest", "###\n#c#\n#@#\n###", static game => game.Hold(Key.Up, 0.02));
        Tell("is robbed", alone, static game => game.Hero.AnimateFadeToRed());
        Tell("is shaken by a belt", alone, static game => game.Hero.Jolt(Direction.Right));
        Tell(
            "goes by cart",
            "########\n#@eC==7#\n#.....=#\n#.....e#\n#......#\n########",
            static game => game.Hold(Key.Right, 0.5)
        );
        Tell("stands below an enemy", "###\n#s#\n#@#\n#.#\n###", static _ => { });
        Tell("is struck", alone, static game => game.Hero.ReceiveAttack(new(1, 0), "test"));
        Tell(
            "falls",
            alone,
            static game =>
            {
                game.Hero.HP = 1;
                game.Hero.ReceiveAttack(new(-1, 0), "test");
            }
        );
        Tell("is stunned", "###\n#@#\n###", static game => game.Hero.KnockbackAndStun(new(0, 1)));
        Tell("sleeps", alone, static game => game.Hero.Sleep(1.5f, forceSleep: true), Walk);
        Tell("rides", alone, static game => game.Hero.EnterMount(Piece(PlayerEquipment.Category.Mount, 1)), Walk);
        Tell(
            "hears",
            alone,
            static game => Voices.Instance.Say("Asleep", game.Hero.Object.LocalPosition + Vector2.UnitY),
            static _ => { },
            static _ => { }
        );
        StoredDiary.ShouldBe("hero", string.Join('\n', lines));
    }

    [Fact]
    public void So_does_a_guest()
    {
        foreach (var mount in new[] { 0, 1 })
        {
            using var game = new TestGame("######\n#@...#\n#....#\n#....#\n######");
            var guest = Guest.Enter(game.Stage, new(3, 2), new Guest());
            var worn = new[]
            {
                PlayerEquipment.Category.Shirt,
                PlayerEquipment.Category.Pants,
                PlayerEquipment.Category.Shoes,
            }
                .Select(static category => Piece(category, 1))
                .Append(
                    PlayerEquipmentManager
                        .Instance.equipmentLists.SelectMany(static pieces => pieces)
                        .First(static piece => PlayerEquipment.Sword([piece]) is not null)
                );
            guest.Dress(
                PlayerAvatarManager.Instance.GetAvatarById(2),
                mount == 0 ? worn : worn.Append(Piece(PlayerEquipment.Category.Mount, mount))
            );
            foreach (var way in Direction.Sides)
            {
                Look(game, guest.Object, $"steps {way}", () => guest.Step(way));
                Look(game, guest.Object, $"strikes {way}", () => guest.Strike(way));
                Look(game, guest.Object, $"bumps {way}", () => guest.Bump(way));
            }
            Look(game, guest.Object, "sleeps", () => guest.Sleep(0.5f));
        }
        StoredDiary.ShouldBe("guest", string.Join('\n', lines));
    }

    static PlayerEquipment Piece(PlayerEquipment.Category category, int id) =>
        PlayerEquipmentManager.Instance.GetEquipmentById(category, id)!;

    const string Legend = """
        [legend]
        s  E-WigSlime hp=9
        c  TC-TreasureChestBasic
        =  RA-Rail
        e  RPL-RailEnd
        C  MI-Minecart face=Right + RA-Rail
        7  RT-RailTurn arms=LD
        [plan]

        """;

    void Tell(string what, string plan, params Action<TestGame>[] deeds)
    {
        using var game = new TestGame(Legend + plan);
        using var safe = plan.Contains('s') ? game.Hero.InvulnerableHolds.Take() : null;
        if (safe is not null)
            game.Wake();
        foreach (var deed in deeds)
            if (deed == Walk)
                foreach (var way in ways)
                    Look(game, game.Hero.Object, $"{what}, {way}", () => game.Hold(way, 0.02));
            else
                Look(game, game.Hero.Object, what, () => deed(game));
    }

    static void Walk(TestGame game) { }

    /// <summary>Does something, and looks on for a second.</summary>
    void Look(TestGame game, SceneObject who, string what, Action deed)
    {
        lines.Add(what);
        deed();
        var last = "";
        for (var look = 0; look < 12; look++)
        {
            var now = Describe(who);
            if (now != last)
                lines.Add(string.Create(CultureInfo.InvariantCulture, $"{look, 4} {now}"));
            last = now;
            game.Step(StepsALook);
        }
    }

    static string Describe(SceneObject who)
    {
        var words = who
            .Game.Root.FindAllBelow<WorldText>()
            .FindAll(static text => text is { Object.IsActive: true, Tint.A: > 0 });
        var sprites = words
            .SelectMany(static text => text.Object.FindAllBelow<Sprite>())
            .Concat(who.FindAllBelow<Sprite>())
            .Where(static sprite => sprite is { Object.IsActive: true, Enabled: true, Alpha: > 0, Picture: not null })
            .GroupBy(sprite => Shape(sprite.Object.World, who.Position, sprite.Pose, sprite.Tint, sprite.Flash))
            .Select(static alike =>
                $"{string.Join(' ', alike.Select(static sprite => sprite.Picture!.Name))}{alike.Key}"
            );
        return string.Join(
            "; ",
            sprites.Concat(
                words.Select(text => $"words{Shape(text.Object.World, who.Position, Pose.Rest, text.Tint, 0)}")
            )
        );
    }

    static string Shape(Matrix3x2 place, Vector2 from, Pose pose, Color tint, float flash)
    {
        var side = place.GetDeterminant() < 0 ? -1 : 1;
        var away = (place.Translation - from) * Frame.ArtPixels + pose.Shift;
        var (wide, high) = (new Vector2(place.M11, place.M12).Length(), new Vector2(place.M21, place.M22).Length());
        var turn = float.RadiansToDegrees(MathF.Atan2(place.M12 * side, place.M11 * side)) + pose.Turn;
        return string.Create(
                CultureInfo.InvariantCulture,
                $" {(int)MathF.Round(away.X)},{(int)MathF.Round(away.Y)}{(side < 0 ? "<" : "")}"
            )
            + Unless(1, "wide", wide * pose.Scale.X)
            + Unless(1, "high", high * pose.Scale.Y)
            + Unless(0, "turned", turn)
            + Unless(1, "red", tint.R)
            + Unless(1, "green", tint.G)
            + Unless(1, "blue", tint.B)
            + Unless(1, "clear", tint.A * pose.Alpha)
            + Unless(0, "white", Math.Max(flash, pose.Flash));
    }

    static string Unless(float usual, string name, float value) =>
        Math.Abs(value - usual) < 0.01f ? "" : string.Create(CultureInfo.InvariantCulture, $" {name} {value:0.0#}");
}

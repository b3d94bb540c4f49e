namespace Velmora.Props;

/// <summary>
/// Large, and known from afar: no two stages have the same one. It stands in the lowest row of its cells, and is as wide as
/// they are. <c>plays</c> names particles that rise from it.
/// </summary>
[Template("B-Sundial", "art=sundial size=2x1")]
[Template("B-StrawTarget", "art=straw_target")]
[Template("B-CrackedBell", "art=cracked_bell size=2x1")]
[Template("B-MineMouth", "art=mine_mouth size=3x1")]
[Template("B-MineLantern", "art=mine_lantern")]
[Template("B-Crystals", "art=crystals plays=Glints")]
[Template("B-PitProp", "art=pit_prop size=2x1")]
[Template("B-OreHeap", "art=ore_heap")]
[Template("B-BrokenTower", "art=broken_tower size=2x1")]
[Template("B-ToadstoolHouse", "art=toadstool_house size=3x1")]
[Template("B-OldGate", "art=old_gate size=3x1")]
[Template("B-MarchingDrum", "art=marching_drum size=2x1")]
[Template("B-ThornArch", "art=thorn_arch size=3x1")]
[Template("B-CrossroadsPost", "art=crossroads_post")]
[Template("B-BrokenAmphora", "art=broken_amphora size=3x1")]
[Template("B-NightStation", "art=night_station size=3x1")]
[Template("B-StoneKnight", "art=stone_knight size=2x1")]
[Template("B-DreamBed", "art=dream_bed size=2x1")]
[Template("B-GrandPiano", "art=grand_piano size=3x2")]
[Template("B-Harp", "art=harp size=2x1")]
[Template("B-Kettledrums", "art=kettledrums size=3x1")]
[Template("B-DoubleBass", "art=double_bass size=2x1")]
[Template("B-Bells", "art=bells size=3x1")]
[Template("B-MusicBox", "art=music_box size=2x2")]
[Template("B-Tuba", "art=tuba size=2x1")]
[Template("B-Xylophone", "art=xylophone size=3x1")]
[Template("B-Metronome", "art=metronome size=2x1")]
[Template("B-DrumKit", "art=drum_kit size=3x2")]
[Template("B-FallenChandelier", "art=fallen_chandelier size=3x2")]
[Template("B-ConductorsDesk", "art=conductors_desk size=2x2")]
[MapWord("look", typeof(int))]
public sealed class Landmark : Block
{
    Vector2Int size;

    protected override void Build(Parameters parameters)
    {
        var art = parameters.Text("art");
        size = parameters.Text("size", "1x1").Split('x') is [var columns, var rows]
            ? new Vector2Int(int.Parse(columns), int.Parse(rows))
            : default;
        var picture = Object.AddChild("Picture");
        picture.LocalPosition = new Vector2((size.x - 1) / 2f, 1 - size.y);
        var subject = Game.Pictures.Subject(art);
        var look = parameters.Number("look", 1) - 1;
        picture.Add(new Sprite { Picture = subject.Pictures.Values.ElementAt(look) });
        if (subject.Clips.Count > 0)
            picture.Add(new Animator(art));
        if (parameters.Has("plays"))
            picture.Add(new Particles($"{art}/{parameters.Text("plays")}")).Play();
    }

    public override void UpdateDepth(int row, int extra = 0) => base.UpdateDepth(row + size.y - 1, extra);
}

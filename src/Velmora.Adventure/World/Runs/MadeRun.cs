using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>A run without a list of stages: each stage is made when the door to it opens.</summary>
/// <param name="make">
/// Makes a stage by the door that leads there; the first stage has no door. Null ends the run.
/// </param>
public sealed class MadeRun(Func<Door?, MapFile?> make) : IRun
{
    public void Begin()
    {
        if (Stage(null) is { } first)
            LocationManager.Instance.Arrive(first);
    }

    public StageTemplate? Behind(Door door) => Stage(door);

    public Stage NewStage() => new();

    StageTemplate? Stage(Door? door) => make(door) is { } map ? new StageTemplate(map.Name, new(map)) : null;
}

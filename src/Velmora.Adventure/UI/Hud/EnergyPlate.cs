using Velmora.Engine.Text;

namespace Velmora.UI;

/// <summary>Shows the player's energy and when the next unit comes. A press leads to more energy.</summary>
public sealed class EnergyPlate : Pressable
{
    static readonly TextStyle clock = Lettering.Clock with { Color = Color.Parse("#fedb6d") };

    public EnergyPlate(Action buy)
        : base(buy)
    {
        var counters = SharedCounters.Instance;
        Add(
            new Plate(gap: 4, padding: new Insets(17, 1, 2, 2))
            {
                new Image("icons/energy"),
                new Label(style: Lettering.Plate).Follow(counters.Energy),
                new ClockFace(counters.EnergyRefill, clock),
                new Image("panels/plus"),
            }.Fill()
        );
        this.High(19);
    }
}

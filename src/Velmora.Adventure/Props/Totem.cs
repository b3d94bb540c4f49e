using Velmora.UI;

namespace Velmora.Props;

/// <summary>
/// A statue, or the like, that has nothing to say until the stage's puzzle is solved: it sleeps, or turns a little when
/// touched (its clip Met). From then on it speaks to a hero who touches it, and a balloon, which <c>opens</c> so many
/// seconds after the solution, tells of that until he has heard it. A new one needs only a new template.
/// </summary>
[Template("IP-OwlStatue", "art=owl_statue says=DialogueOwlStatue wakes opens=1")]
[Template("IP-ShipsWheel", "art=ships_wheel says=DialogueShipsWheel opens=0.5")]
public sealed class Totem : InteractableProp
{
    const float AnswerSeconds = 0.25f;

    /// <summary>The time from the solution until a statue that wakes shines.</summary>
    const float ShineSeconds = 0.6f;

    /// <summary>The place of a sleeper's words, measured from the picture's top.</summary>
    static readonly Vector2 wordsPlace = new(0, 0.3f);

    readonly LateAnswer answer;
    string art = "";

    /// <summary>The beginning of the names of the texts that the statue says.</summary>
    string dialogue = "";

    /// <summary>Whether the statue sleeps until the puzzle is solved. Others only turn when touched.</summary>
    bool wakes;
    float balloonSeconds;
    Sprite sprite = null!;
    Animator animator = null!;
    SceneObject balloon = null!;

    /// <summary>A wave of light that runs out from a statue that wakes.</summary>
    Animator? wave;

    public Totem() => answer = new LateAnswer(this, AnswerSeconds, ShowMessage);

    /// <summary>Whether the puzzle is solved, so that the statue speaks.</summary>
    public bool activated { get; private set; }

    internal override bool IsMereObstacle(Direction towards) => !activated;

    protected override void Build(Parameters parameters)
    {
        art = parameters.Text("art");
        dialogue = parameters.Text("says");
        wakes = parameters.Has("wakes");
        balloonSeconds = parameters.Float("opens");
        sprite = Object.Add(new Sprite());
        animator = Object.Add(new Animator(art));
        balloon = Object.AddChild("Balloon");
        balloon.Add(new Sprite());
        balloon.Add(new Animator("talk"));
        balloon.IsActiveItself = false;
        if (!wakes)
            return;
        var light = Object.AddChild("Wave");
        light.Add(new Sprite { Glows = true });
        wave = light.Add(new Animator("owl_light"));
    }

    public override void OnCompleteStage()
    {
        if (activated)
            return;
        activated = true;
        if (wakes)
        {
            animator.Trigger("Activate");
            Puff("Dust", 0);
            Call(Shine, ShineSeconds);
        }
        Call(OpenBalloon, balloonSeconds);
    }

    public override void Hit()
    {
        if (!wakes)
        {
            animator.Trigger("Met");
            Knock();
        }
        if (activated)
            answer.Begin();
        else if (wakes)
            Voices.Instance.SayNext("Asleep", Object.Position + OnPicture(1) + wordsPlace);
    }

    void Shine()
    {
        Puff("Sparks", 0.5f);
        wave!.Object.LocalPosition = OnPicture(0.4f);
        wave.Get<Sprite>()!.Order = sprite.Order + 8;
        wave.Trigger("Activate");
    }

    /// <summary>Lets particles burst from the statue.</summary>
    /// <inheritdoc cref="OnPicture"/>
    void Puff(string particles, float height) =>
        Particles.Burst($"{art}/{particles}", Object, OnPicture(height), sprite.Order + 9);

    void OpenBalloon()
    {
        balloon.LocalPosition = OnPicture(1);
        balloon.IsActiveItself = true;
        balloon.Get<Animator>()!.Play("Open");
    }

    /// <summary>A point in the middle of the statue's picture.</summary>
    /// <param name="height">From 0 at the picture's foot to 1 at its top.</param>
    Vector2 OnPicture(float height)
    {
        var size = sprite.Picture!.Size;
        var pivot = sprite.Picture.Pivot;
        return new Vector2(size.X / 2 - pivot.X, pivot.Y - size.Y * (1 - height)) / Frame.ArtPixels;
    }

    /// <summary>Shows what the statue says. From then on it has nothing new to say.</summary>
    void ShowMessage()
    {
        CancelCall(OpenBalloon);
        balloon.IsActiveItself = false;
        ScreenDialogue.Instance.StartDialogue(ScreenDialogue.NpcName.None, dialogue);
    }
}

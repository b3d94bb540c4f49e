using Velmora.Engine.Sound.Synth;

namespace Velmora.Engine.Sound;

/// <summary>An effect, and the volume of all its sounds.</summary>
sealed record Channel(Recipe Recipe)
{
    public Fader Volume { get; } = new();
}

/// <summary>
/// All effects of the running game by name. They are rendered in advance, because rendering one when it is first heard
/// would delay a frame.
/// </summary>
/// <param name="log">Receives a line for each unknown name and each text with a mistake, once.</param>
sealed class Channels(SoundBook book, Action<string> log)
{
    /// <summary>The most samples that are rendered in one update, which takes a millisecond or two.</summary>
    const int SamplesPerUpdate = 140_000;

    readonly Dictionary<string, Channel?> known = [];
    readonly Queue<string> toRender = new(book.Effects);

    /// <summary>Whether all effects are rendered.</summary>
    public bool IsReady => toRender.Count == 0;

    /// <summary>Returns the effect of this name; null if there is none, or if its text has a mistake.</summary>
    public Channel? Find(string name)
    {
        if (known.TryGetValue(name, out var channel))
            return channel;
        try
        {
            if (book.Effect(name) is { } recipe)
                channel = new Channel(recipe);
            else if (book.Effects.Count > 0) // A test may have no sounds at all.
                log($"No sound is called \"{name}\".{Likely.Name(name, book.Effects)}");
        }
        catch (FormatException mistake)
        {
            log(mistake.Message);
        }
        return known[name] = channel;
    }

    /// <summary>Renders some more effects.</summary>
    public void RenderSome()
    {
        for (var samples = 0; samples < SamplesPerUpdate && toRender.TryPeek(out var name); )
            if (Find(name)?.Recipe.RenderOn() is { } done and > 0)
                samples += done;
            else
                toRender.Dequeue();
    }

    /// <summary>Continues the fades of the effects' volumes.</summary>
    public void Advance(float seconds)
    {
        foreach (var channel in known.Values)
            channel?.Volume.Advance(seconds);
    }
}

namespace Velmora.Characters;

/// <summary>Who the player is: an animal, in one of its furs.</summary>
public sealed record PlayerAvatar
{
    public int id;

    /// <summary>The subjects whose clips the two layers play.</summary>
    public string animatorControllerBody = "dog_body";
    public string animatorControllerHead = "dog_head";

    /// <summary>What rises when he dies.</summary>
    public string ghost = "hero/ghost-dog";
    public bool customColor;
    public IReadOnlyList<ColorSwapColors> listColorSwap = [];
}

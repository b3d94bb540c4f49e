using Velmora.Characters;
using static Velmora.TownLife.SpecialEventsManager;

namespace Velmora.TownLife;

/// <summary>
/// The furs and hats of the characters in the streets. They wear the season's hats, and none of them looks like the
/// hero, so that the player doesn't mix them up.
/// </summary>
static class StreetFurs
{
    // Furs that nobody else in the streets has.
    const int PatchedDog = 5;
    const int CreamCat = 10;

    /// <summary>
    /// The same dog or cat without a hat, with a straw hat, for Halloween and for Christmas, by their numbers in the
    /// catalogue of heroes.
    /// </summary>
    static readonly (int Plain, int Straw, int Wizard, int Feast)[] hats =
    [
        (1, 13, 19, 25),
        (2, 16, 22, 28),
        (3, 14, 20, 26),
        (4, 15, 21, 27),
        (8, 17, 23, 29),
        (9, 18, 24, 30),
    ];

    /// <param name="number">The character's number in the catalogue of heroes, without a hat.</param>
    public static PlayerAvatar Of(int number, SpecialEventName season)
    {
        var heroes = PlayerAvatarManager.Instance;
        var (plain, straw, wizard, feast) = Array.Find(hats, row => row.Plain == number);
        var hasHats = plain == number;
        var hero = heroes.currentAvatar.id;
        if (hero == number || hasHats && (hero == straw || hero == wizard || hero == feast))
            return heroes.GetAvatarById(
                heroes.GetAvatarById(number).category == PlayerAvatar.Category.Dog ? PatchedDog : CreamCat
            );
        return heroes.GetAvatarById(
            season switch
            {
                SpecialEventName.Halloween when hasHats => wizard,
                SpecialEventName.Christmas when hasHats => feast,
                _ => number,
            }
        );
    }
}

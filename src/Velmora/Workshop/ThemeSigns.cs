namespace Velmora.Workshop;

/// <summary>
/// The signs of a stage's place: its name and badge on screens, and its part in the names of pictures.
/// </summary>
static class ThemeSigns
{
    extension(WorkshopTheme theme)
    {
        /// <summary>The place's part in the names of pictures and sounds.</summary>
        public string ArtName => theme.Name.ToLowerInvariant();

        /// <summary>The key of the place's name in the texts.</summary>
        public string TextKey => theme.IsTestRoom ? "TestRoom" : $"WorldName{theme.WorldId}";

        public string SmallBadge => $"small_badges/{theme.ArtName}";
    }
}

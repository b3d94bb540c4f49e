namespace Velmora.Painter.Subjects.Props;

/// <summary>How awake an owl is that watches over a puzzle.</summary>
enum OwlMood
{
    Asleep,
    Peeks,
    Awake,
    Hoots,
}

static class OwlMoods
{
    extension(OwlMood mood)
    {
        public bool IsAwake => mood is OwlMood.Awake or OwlMood.Hoots;

        public bool IsHooting => mood == OwlMood.Hoots;
    }
}

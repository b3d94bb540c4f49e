namespace Velmora.Bench;

static class Median
{
    /// <summary>
    /// The middle one of the values in their order. A few slow moments of the machine don't change it.
    /// </summary>
    public static double Middle(this IReadOnlyCollection<double> values) => values.Order().ElementAt(values.Count / 2);
}

namespace Velmora.Prizes;

/// <summary>
/// The word with which tables in <c>content/rewards</c> name a kind of prize, such as <c>energy=1</c>.
/// </summary>
/// <param name="beginning">
/// The first arguments of the prize's constructor. The number or text from the table follows them.
/// </param>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class PrizeWordAttribute(string word, params object[] beginning) : Attribute
{
    public string Word => word;
    public object[] Beginning => beginning;
}

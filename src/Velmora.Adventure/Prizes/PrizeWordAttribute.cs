namespace Velmora.Prizes;

/// <summary>How tables in <c>content/rewards</c> name a kind of prize: <c>energy=1</c>. By that it is found.</summary>
/// <param name="beginning">What its class is told before the number or text that stands there.</param>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class PrizeWordAttribute(string word, params object[] beginning) : Attribute
{
    public string Word => word;
    public object[] Beginning => beginning;
}

namespace Velmora.World;

/// <summary>
/// Lets a map's head ask for this component under "extras": it then lives on the place's object, which stands already.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class MapExtraAttribute(string word) : Attribute
{
    public string Word => word;
}

namespace Velmora.Engine;

/// <summary>
/// Makes a component available as a template: each request for the name creates a new object with this component. A
/// class may have several names; the parameters behind a name are defaults that a map can override.
/// </summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class TemplateAttribute(string name, string parameters = "") : Attribute
{
    public string Name => name;
    public string Parameters => parameters;
}

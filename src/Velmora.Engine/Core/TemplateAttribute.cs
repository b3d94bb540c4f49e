namespace Velmora.Engine;

/// <summary>
/// Makes a component a template: whoever asks for the name gets a new object that carries it. One class may serve
/// several names; the words behind a name are parameters that a map can overrule.
/// </summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class TemplateAttribute(string name, string parameters = "") : Attribute
{
    public string Name => name;
    public string Parameters => parameters;
}

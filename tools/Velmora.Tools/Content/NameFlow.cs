using System.Reflection;
using System.Reflection.Emit;
using Velmora.Engine;

namespace Velmora.Tools.Content;

/// <summary>A text constant in the code.</summary>
sealed record Constant(string Text, MethodBase Method, int Offset);

/// <summary>
/// Finds the constants that are used as names of content. It reads compiled code, notes what each value can be made of
/// (constants, parameters, fields, results), and walks back from all parameters with a <see
/// cref="ContentNameAttribute"/>.
/// </summary>
sealed class NameFlow
{
    readonly HashSet<Module> modules;

    /// <summary>For each parameter, field, local, array and result, what its value can come from.</summary>
    readonly Dictionary<object, HashSet<object>> sources = [];

    /// <summary>The parameters that take names of content.</summary>
    readonly List<(ContentNameAttribute Mark, Parameter Place)> marked = [];

    /// <summary>A method or field, regardless of its type arguments.</summary>
    readonly record struct Member(Module Module, int Token);

    // The places through which values go.
    readonly record struct Parameter(Member Method, int Index);

    readonly record struct Local(Member Method, int Index);

    readonly record struct Result(Member Method);

    readonly record struct NewArray(Member Method, int Offset);

    public NameFlow(params IEnumerable<Assembly> assemblies)
    {
        modules = [.. assemblies.Select(assembly => assembly.ManifestModule)];
        const BindingFlags all =
            BindingFlags.Public
            | BindingFlags.NonPublic
            | BindingFlags.Static
            | BindingFlags.Instance
            | BindingFlags.DeclaredOnly;
        foreach (var type in modules.SelectMany(module => module.GetTypes()))
        foreach (var method in type.GetMethods(all).Concat<MethodBase>(type.GetConstructors(all)))
        {
            foreach (var parameter in method.GetParameters())
                if (parameter.GetCustomAttribute<ContentNameAttribute>() is { } mark)
                    marked.Add((mark, new Parameter(KeyOf(method), parameter.Position)));
            new Simulation(this, method).Run();
        }
    }

    /// <summary>
    /// Every constant that is used as a name, with the kind of content that it names, and whether the content is made
    /// there.
    /// </summary>
    public IEnumerable<(ContentKind Kind, bool IsCreated, Constant Name)> Names()
    {
        foreach (var use in marked.ToLookup(end => (end.Mark.Kind, end.Mark.IsMaker), end => (object)end.Place))
        {
            // The search stops at other marked parameters, because their constants are found on their own.
            var seen = marked.Select(end => (object)end.Place).ToHashSet();
            var toVisit = new Stack<object>(use);
            while (toVisit.TryPop(out var place))
                if (place is Constant name)
                    yield return (use.Key.Kind, use.Key.IsMaker, name);
                else
                    foreach (var source in sources.GetValueOrDefault(place) ?? [])
                        if (seen.Add(source))
                            toVisit.Push(source);
        }
    }

    /// <summary>
    /// Identifies a method. An override counts as the method that it overrides, because callers only know that one.
    /// </summary>
    static Member KeyOf(MethodBase method)
    {
        var first = method is MethodInfo { IsVirtual: true } info ? info.GetBaseDefinition() : method;
        return new Member(first.Module, first.MetadataToken);
    }

    /// <summary>Notes that a value can go from these places to another.</summary>
    void AddSources(IEnumerable<object> from, object to)
    {
        if (!sources.TryGetValue(to, out var known))
            sources[to] = known = [];
        known.UnionWith(from);
    }

    static List<object[]> Merge(List<object[]> one, List<object[]> other) =>
        [.. one.Zip(other, (a, b) => a.Union(b).ToArray())];

    /// <summary>
    /// The number of an argument or local variable. In short forms such as ldarg.0 it is part of the name.
    /// </summary>
    static int NumberIn(string name, Instruction step) => char.IsDigit(name[^1]) ? name[^1] - '0' : step.Operand;

    /// <summary>How many values an instruction takes from the stack.</summary>
    static int CountPopped(StackBehaviour behaviour) =>
        behaviour switch
        {
            StackBehaviour.Pop0 => 0,
            StackBehaviour.Pop1 or StackBehaviour.Popi or StackBehaviour.Popref => 1,
            StackBehaviour.Popref_popi_popi
            or StackBehaviour.Popref_popi_popi8
            or StackBehaviour.Popref_popi_popr4
            or StackBehaviour.Popref_popi_popr8
            or StackBehaviour.Popref_popi_popref
            or StackBehaviour.Popref_popi_pop1
            or StackBehaviour.Popi_popi_popi => 3,
            _ => 2,
        };

    /// <summary>
    /// Simulates a method with a stack on which each value is the set of places that it can come from.
    /// </summary>
    sealed class Simulation(NameFlow flow, MethodBase method)
    {
        readonly Member me = KeyOf(method);
        readonly Member own = new(method.Module, method.MetadataToken);

        /// <summary>The stacks with which jumps arrive at each instruction.</summary>
        readonly Dictionary<int, List<object[]>> stacksAt = [];
        List<object[]> stack = [];

        public void Run()
        {
            // A catch block begins with the exception on the stack.
            object[] exception = [];
            foreach (var clause in method.GetMethodBody()?.ExceptionHandlingClauses ?? [])
                stacksAt[clause.HandlerOffset] =
                    clause.Flags == ExceptionHandlingClauseOptions.Finally ? [] : [exception];

            var isReached = true;
            foreach (var step in Instruction.Of(method))
            {
                if (stacksAt.TryGetValue(step.Offset, out var arriving))
                    stack = isReached ? Merge(stack, arriving) : [.. arriving];
                else if (!isReached)
                    stack.Clear();

                Simulate(step);
                foreach (var target in step.Targets)
                    stacksAt[target] = stacksAt.TryGetValue(target, out var others) ? Merge(others, stack) : [.. stack];
                isReached =
                    step.Code.FlowControl is not (FlowControl.Branch or FlowControl.Return or FlowControl.Throw);
            }
        }

        object[] Pop()
        {
            if (stack.Count == 0)
                return [];
            var top = stack[^1];
            stack.RemoveAt(stack.Count - 1);
            return top;
        }

        void Push(params object[] places) => stack.Add(places);

        void Simulate(Instruction step)
        {
            var name = step.Code.Name!;
            if (name == "ldstr")
                Push(new Constant(method.Module.ResolveString(step.Operand), method, step.Offset));
            else if (name.StartsWith("ldarg"))
                Push(Argument(NumberIn(name, step)));
            else if (name.StartsWith("starg"))
                flow.AddSources(Pop(), Argument(NumberIn(name, step)));
            else if (name.StartsWith("ldloc"))
                Push(new Local(own, NumberIn(name, step)));
            else if (name.StartsWith("stloc"))
                flow.AddSources(Pop(), new Local(own, NumberIn(name, step)));
            else if (name is "ldfld" or "ldflda" or "ldsfld" or "ldsflda")
            {
                if (name.StartsWith("ldf"))
                    Pop();
                Push(Field(step));
            }
            else if (name is "stfld" or "stsfld")
            {
                flow.AddSources(Pop(), Field(step));
                if (name == "stfld")
                    Pop();
            }
            else if (name == "dup")
                stack.Add(stack.Count > 0 ? stack[^1] : []);
            else if (name == "newarr")
            {
                Pop();
                Push(new NewArray(own, step.Offset));
            }
            else if (name.StartsWith("stelem"))
            {
                var value = Pop();
                Pop();
                foreach (var array in Pop())
                    flow.AddSources(value, array);
            }
            else if (name.StartsWith("ldelem"))
            {
                Pop();
                Push(Pop());
            }
            else if (name is "castclass" or "isinst" or "box" or "unbox.any" or "ldind.ref" or "ldobj")
                Push(Pop());
            else if (name is "call" or "callvirt" or "newobj")
                Call(step);
            else if (name == "ret")
            {
                if (method is MethodInfo info && info.ReturnType != typeof(void))
                    flow.AddSources(Pop(), new Result(me));
            }
            else
            {
                for (var i = CountPopped(step.Code.StackBehaviourPop); i > 0; i--)
                    Pop();
                if (step.Code.StackBehaviourPush != StackBehaviour.Push0)
                    Push();
            }
        }

        object Argument(int number) => new Parameter(me, method.IsStatic ? number : number - 1);

        object Field(Instruction step)
        {
            var field = method.Module.ResolveField(step.Operand, TypeArguments(), MethodArguments())!;
            return new Member(field.Module, field.MetadataToken);
        }

        void Call(Instruction step)
        {
            var called = method.Module.ResolveMethod(step.Operand, TypeArguments(), MethodArguments())!;
            var key = KeyOf(called);
            for (var i = called.GetParameters().Length - 1; i >= 0; i--)
                if (Pop() is { Length: > 0 } value && flow.modules.Contains(key.Module))
                    flow.AddSources(value, new Parameter(key, i));
            if (!called.IsStatic && step.Code != OpCodes.Newobj)
                Pop();
            if (step.Code == OpCodes.Newobj)
                Push();
            else if (called is MethodInfo info && info.ReturnType != typeof(void))
                stack.Add(flow.modules.Contains(key.Module) ? [new Result(key)] : []);
        }

        Type[]? TypeArguments() =>
            method.DeclaringType is { IsGenericType: true } type ? type.GetGenericArguments() : null;

        Type[]? MethodArguments() => method.IsGenericMethod ? method.GetGenericArguments() : null;
    }
}

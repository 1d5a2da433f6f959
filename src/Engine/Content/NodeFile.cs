/*
 * Builds nodes and components from a JSON tree, and checks such trees for faults. Find parses a
 * file once, or makes a small tree for a bare component class, and keeps the result in s_Files
 * until Reset. Make then walks the JSON from the top down: it creates or reuses a node, places it,
 * adds its components and goes on to its children. Fields that point to nodes, and events, are
 * handed to Making.Later, since their targets may not be built yet. Check runs the same path once
 * with m_Lines set, so that problems can be told by line.
 */
using System.Collections;
using System.Linq.Expressions;
using System.Reflection;
using Newtonsoft.Json.Linq;

namespace Tumbrix.Engine;

/// <summary>A tree of nodes as a file describes it: level chunks, for example. Classes and public fields go by name.</summary>
internal sealed class NodeFile
{
    /// <summary>
    /// A key outside this list is reported but does not stop the node. Whoever teaches Make a new
    /// key must add it here as well.
    /// </summary>
    private static readonly string[] s_Known = ["with", "use", "set", "on", "children", "name", "at", "turn", "scale", "active", "layer", "notes"];
    /// <summary>
    /// Null is stored too, for a name that leads to nothing or to a faulty file, so it is not
    /// parsed again before Reset.
    /// </summary>
    private static readonly Dictionary<string, NodeFile?> s_Files = [];

    private readonly JObject m_Json;
    private readonly string m_File;

    /// <summary>Only while the file is checked: where each of its nodes is written.</summary>
    private Dictionary<Node, int>? m_Lines;

    private NodeFile(string path, JObject json, Type @class)
    {
        Path = path;
        m_File = path + ".json";
        m_Json = json;
        Class = @class;
    }

    public string Path { get; }

    /// <summary>The class of the top component.</summary>
    public Type Class { get; }

    public static void Reset() => s_Files.Clear();

    /// <summary>The file of that name, or one that stands for the component class of that name.</summary>
    public static NodeFile? Find(string name, Type kind)
    {
        // The store is by name alone and the kind is tested on the way out, so one entry can serve
        // requests for different component classes. A file goes before a class of the same name,
        // even when the file is faulty.
        if (!s_Files.TryGetValue(name, out var file))
        {
            if (Content.Exists(name + ".json"))
                file = Content.Parse(name + ".json") is { } json && TopClass(json, name + ".json") is { } top ? new(name, json, top) : null;
            else if (Classes.Find(name, typeof(Component)) is { } type)
                file = new(name, new JObject { ["with"] = new JObject { [name] = new JObject() } }, type);
            s_Files[name] = file;
        }
        return file is not null && kind.IsAssignableFrom(file.Class) ? file : null;
    }

    /// <summary>Builds the tree once, which reports what is wrong with it.</summary>
    public static void Check(string name)
    {
        // A JSON file with none of these three keys is taken to be no tree of nodes and is passed
        // over in silence.
        if (Content.Parse(name + ".json") is not { } json || json["with"] is null && json["use"] is null && json["children"] is null)
            return;
        if (Find(name, typeof(Component)) is not { } file)
            return;
        var making = new Making();
        file.m_Lines = [];
        var top = file.Make(null, making, null);
        // Runs before Validate, so that the components are asked about their values only after the
        // making is finished.
        making.Finish(null);
        foreach (var part in top.Node.AllBelow(new List<ICheckedContent>(), inactive: true))
        foreach (string problem in part.Validate())
            Content.Report(file.m_File, file.LineOf(((Thing)part).Node), $"{((Thing)part).Node}: {problem}");
        // Set only during a check; at other times Make skips the noting of lines because this is
        // null.
        file.m_Lines = null;
    }

    /// <summary>The line of the node itself, or of the nearest one above it that the file describes.</summary>
    private int LineOf(Node node)
    {
        int line = 0;
        // Nodes inside a used file are not in this file's m_Lines, so the walk goes up to the node
        // that says "use" and tells its line. Each miss sets line back to 0, which is the answer
        // when no node above is known.
        for (var n = node; n is not null && !m_Lines!.TryGetValue(n, out line); n = n.Parent) { }
        return line;
    }

    /// <summary>
    /// Finds the class of the component that Make will return, without building anything: "use"
    /// goes before "with", and in "with" the first entry counts. Both methods must keep the same
    /// order, or Find would judge the kind by the wrong class.
    /// </summary>
    private static Type? TopClass(JObject json, string file)
    {
        string? use = (string?)json["use"],
            with = (json["with"] as JObject)?.Properties().FirstOrDefault()?.Name;
        if (use is null && with is null)
        {
            Content.Report(file, 1, "the top node needs a component: 'with' or 'use'");
            return null;
        }
        var top = use is not null ? Find(use, typeof(Component))?.Class : Classes.Find(with!, typeof(Component));
        if (top is null)
            Content.Report(file, 1, $"no component or file is named '{use ?? with}'");
        return top;
    }

    /// <summary>
    /// The caller's values are applied to the top component after those from the file, so they win.
    /// </summary>
    public Component Make(Node? parent, Making making, Action<Component>? values) =>
        Make(m_Json, parent, making, values) ?? throw new InvalidOperationException($"{m_File} has no component on its top node.");

    /// <summary>
    /// Gives the top component of one node, or null when the node has none or its "use" leads
    /// nowhere. A child may be a bare node, so null is no fault there.
    /// </summary>
    private Component? Make(JObject json, Node? parent, Making making, Action<Component>? values)
    {
        foreach (var property in json.Properties())
            if (!s_Known.Contains(property.Name))
                Content.Report(m_File, Content.LineOf(property), $"a node has no '{property.Name}'; it knows {string.Join(", ", s_Known)}");

        Node node;
        Component? top = null;
        if ((string?)json["use"] is { } use)
        {
            var file = Find(use, typeof(Component));
            if (file is null)
            {
                Content.Report(m_File, Content.LineOf(json["use"]!), $"no component or file is named '{use}'");
                return null;
            }
            // The layers of values run from the inside out: the "with" fields of the used file,
            // then "set" from here, then the caller's values. With a number given as 1, 2 and 3 in
            // that order, the component ends with 3.
            top = file.Make(parent, making, c =>
            {
                SetFields(c, json["set"] as JObject, making);
                values?.Invoke(c);
            });
            node = top.Node;
            if ((string?)json["name"] is { } name)
                node.Name = name;
        }
        else
            node = new Node((string?)json["name"] ?? Class.Name, parent) { Layer = parent?.Layer ?? 0 };

        m_Lines?.Add(node, Content.LineOf(json));
        // Comes after the used file has placed its own node, so a position given here replaces the
        // one from there.
        Place(node, json);
        foreach (var (name, fields) in json["with"] as JObject ?? [])
        {
            if (Classes.Find(name, typeof(Component)) is not { } type)
            {
                Content.Report(m_File, Content.LineOf(fields!), $"no component is named '{name}'");
                continue;
            }
            var part = (Component)Activator.CreateInstance(type)!;
            // Asked before top is filled, so it is true only for the first component of a node
            // without "use". Only that one gets the caller's values; the others get just their own
            // fields.
            bool isTop = top is null;
            top ??= part;
            making.Add(node, part, c =>
            {
                SetFields(c, fields as JObject, making);
                if (isTop)
                    values?.Invoke(c);
            });
        }
        foreach (var child in json["children"] as JArray ?? [])
            if (child is JObject o)
                Make(o, node, making, null);
        // Put off because a call may lead to a node that is built after this one.
        foreach (var (name, calls) in json["on"] as JObject ?? [])
            making.Later(() => Wire(node, name, calls!));
        return top;
    }

    /// <summary>
    /// Touches only what the JSON names; the rest stays as the used file or the new node left it.
    /// </summary>
    private void Place(Node node, JObject json)
    {
        if (json["at"] is { } at)
            node.LocalPosition = Read<Vector3>(at);
        // A single number turns about the y axis: 90 gives (0, 90, 0).
        if (json["turn"] is { } turn)
            node.LocalEuler = turn is JArray ? Read<Vector3>(turn) : new(0, (float)turn, 0);
        // One number scales all three axes alike, as VectorConverter spreads it.
        if (json["scale"] is { } scale)
            node.Scale = Read<Vector3>(scale);
        // A whole number is the layer itself; anything else is looked up as a name.
        if (json["layer"] is { } layer)
            node.SetLayer(layer.Type == JTokenType.Integer ? (int)layer : Layers.Number((string)layer!));
        if (json["active"] is { } active)
            node.Active = (bool)active;
    }

    /// <summary>
    /// A faulty value has been reported by now and gives the default, so a bad "at" puts the node
    /// at zero.
    /// </summary>
    private T Read<T>(JToken value) => ContentJson.Read(value, typeof(T), m_File) is T t ? t : default!;

    // Fields

    private void SetFields(Component part, JObject? fields, Making making)
    {
        foreach (var (name, value) in fields ?? [])
        {
            var member = Member(part.GetType(), name);
            if (member is null)
            {
                Content.Report(m_File, Content.LineOf(value!), $"{part.GetType().Name} has no field '{name}'");
                continue;
            }
            var type = member is FieldInfo f ? f.FieldType : ((PropertyInfo)member).PropertyType;
            // These are written as paths, not as values, and the path is followed from the
            // component's own node once the making comes to its later steps.
            if (HoldsNodes(type))
            {
                var node = part.Node;
                making.Later(() => Set(part, member, Reference(node, type, value!)));
                continue;
            }
            Set(part, member, ContentJson.Read(value!, type, m_File));
        }
    }

    /// <summary>
    /// A public field goes before a property of the same name, and a property must be writable to
    /// count.
    /// </summary>
    private static MemberInfo? Member(Type type, string name) =>
        (MemberInfo?)type.GetField(name, BindingFlags.Public | BindingFlags.Instance)
        ?? (type.GetProperty(name, BindingFlags.Public | BindingFlags.Instance) is { CanWrite: true } p ? p : null);

    private static void Set(object target, MemberInfo member, object? value)
    {
        // Null comes from a faulty value, a path that leads nowhere or a null in the file. In each
        // case the member keeps what it held.
        if (value is null)
            return;
        if (member is FieldInfo field)
            field.SetValue(target, value);
        else
            ((PropertyInfo)member).SetValue(target, value);
    }

    /// <summary>
    /// True for a Thing, and for an array or List of them. Other collections go through
    /// ContentJson.
    /// </summary>
    private static bool HoldsNodes(Type type) =>
        typeof(Thing).IsAssignableFrom(type) || ElementOf(type) is { } element && typeof(Thing).IsAssignableFrom(element);

    private static Type? ElementOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    /// <summary>
    /// Follows one path, or a list of them by calling itself for each entry. Entries that lead
    /// nowhere are reported and left out, so the result can be shorter than the list in the file.
    /// </summary>
    private object? Reference(Node from, Type type, JToken value)
    {
        if (ElementOf(type) is { } element)
        {
            var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(element))!;
            foreach (var one in value as JArray ?? [])
                if (Reference(from, element, one) is { } found)
                    list.Add(found);
            if (!type.IsArray)
                return list;
            var array = Array.CreateInstance(element, list.Count);
            list.CopyTo(array, 0);
            return array;
        }
        string text = (string)value!;
        // Only text that begins with "@" is a path; other text is reported as leading nowhere.
        var node = text.StartsWith('@') ? from.Find(text[1..]) : null;
        // A field of type Node or Thing takes the node itself; others take the first component on
        // the node that fits the type.
        object? target = node is null || type == typeof(Node) || type == typeof(Thing) ? node : node.Parts.Find(type.IsInstanceOfType);
        if (target is null)
            Content.Report(m_File, Content.LineOf(value), $"'{text}' leads to no {type.Name} from {from}");
        return target;
    }

    // Events

    private void Wire(Node node, string name, JToken calls)
    {
        // The key reads as component, dot, event. A key without a dot finds no source and is
        // reported.
        int dot = name.IndexOf('.');
        var source = dot < 0 ? null : node.Parts.Find(p => IsNamed(p.GetType(), name[..dot]));
        if (source?.GetType().GetEvent(name[(dot + 1)..]) is not { } @event)
        {
            Content.Report(m_File, Content.LineOf(calls), $"{node} raises no '{name}'");
            return;
        }
        foreach (var call in calls is JArray list ? list : [calls])
            if (Call(node, @event.EventHandlerType!, call) is { } handler)
                @event.AddEventHandler(source, handler);

        // Climbs the base classes, so an event can be wired under the name of a base class of the
        // component.
        static bool IsNamed(Type? type, string name) => type is not null && (type.Name == name || IsNamed(type.BaseType, name));
    }

    private Delegate? Call(Node from, Type handler, JToken call)
    {
        string text = ((string)call!).TrimStart('@');
        // The search for the dot runs backwards from the bracket, so the dot inside 0.5 is not
        // taken for the one before the method.
        int open = text.IndexOf('('),
            dot = text.LastIndexOf('.', open < 0 ? text.Length - 1 : open);
        string method = text[(dot + 1)..(open < 0 ? text.Length : open)];
        string? argument = open < 0 ? null : text[(open + 1)..text.LastIndexOf(')')];
        // Without a path the call goes to the node that the event is written on.
        var target = dot <= 0 ? from : from.Find(text[..dot]);
        // The components are searched before the node itself, so their methods win over a method
        // of the node with the same name.
        foreach (Thing part in target is null ? [] : target.Parts.Cast<Thing>().Append(target))
        {
            foreach (var found in part.GetType().GetMethods().Where(m => m.Name == method))
            {
                var parameters = handler.GetMethod("Invoke")!.GetParameters().Select(p => Expression.Parameter(p.ParameterType)).ToArray();
                var wanted = found.GetParameters();
                // A method without parameters fits every event. A written argument is read once,
                // at wiring, and each call passes that same value. With no argument written, the
                // method gets the first values of the event, so it may take fewer than the event
                // gives.
                Expression[]? arguments = wanted.Length switch
                {
                    0 => [],
                    1 when argument is not null =>
                    [
                        Expression.Constant(ContentJson.Read(JToken.Parse(argument), wanted[0].ParameterType, m_File), wanted[0].ParameterType),
                    ],
                    _ when argument is null
                            && wanted.Length <= parameters.Length
                            && wanted.Select((w, i) => w.ParameterType.IsAssignableFrom(parameters[i].Type)).All(b => b) => parameters[
                        ..wanted.Length
                    ],
                    _ => null,
                };
                if (arguments is null)
                    continue;
                // The void block drops a result, so a method that returns something can still
                // answer an event that expects nothing.
                return Expression
                    .Lambda(handler, Expression.Block(typeof(void), Expression.Call(Expression.Constant(part), found, arguments)), parameters)
                    .Compile(preferInterpretation: true);
            }
        }
        Content.Report(m_File, Content.LineOf(call), $"'{call}' leads to no method from {from}");
        return null;
    }
}

/// <summary>A component that can tell what is wrong with its values, for the content check.</summary>
public interface ICheckedContent
{
    /// <summary>
    /// Each text is one problem, reported with the node and its line. NodeFile.Check casts the
    /// object to Thing to find that node, so only a Thing should implement this.
    /// </summary>
    IEnumerable<string> Validate();
}

/*
 * Checks how content files become assets, curves and trees of nodes, and how faults in them are
 * told. Each test writes JSON into a temporary folder that Content.Folder points to, then reads it
 * through Content. The classes above the tests give that JSON something to fill: a card with links
 * and skills, a door with an event, and fields for the short curve forms. Content.Folder is
 * static, so it is shared with other tests and has to be put back.
 */
namespace Tumbrix.Engine.Tests;

public class TestCard : Asset
{
    public int Cost;
    public TestCard? Next;
    public List<TestSkill> Skills = [];
    public Link<Template<TestDoor>> Door;
    public Rgba Colour;
}

public class TestSkill
{
    public float Power;
}

public sealed class TestAura : TestSkill
{
    public float Radius;
}

public sealed class TestDoor : Component
{
    public int Width;
    public Node? Hinge;
    public List<TestDoor> Twins = [];
    public int Opened;
    public event Action? Touched;

    public void Touch() => Touched?.Invoke();

    public void Open(int by) => Opened += by;
}

public class TestShapes : Asset
{
    public Ease Named,
        Drawn;
    public Curve? Line,
        Bent;
    public MinMax Number,
        Numbers,
        One,
        Two,
        Mixed;
    public Spline? Road;
}

public sealed class ContentTests : IDisposable
{
    /// <summary>
    /// Read by the field initializer, before the constructor body redirects Content.Folder. xUnit
    /// makes a new instance for each test, so the swap and Dispose surround each one.
    /// </summary>
    private readonly string m_RealFolder = Content.Folder;
    private readonly string m_Folder = Directory.CreateTempSubdirectory("tumbrix").FullName;

    public ContentTests() => Content.Folder = m_Folder;

    public void Dispose()
    {
        Content.Folder = m_RealFolder;
        Directory.Delete(m_Folder, recursive: true);
    }

    private void Write(string name, string json)
    {
        string path = Path.Combine(m_Folder, name + ".json");
        // Names such as "cards/a" contain a folder, which must exist before the file can be
        // written.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, json);
        Content.Folder = m_Folder;
    }

    [Fact]
    public void ReadsAssetsOnceAndKeepsTheirClasses()
    {
        Write(
            "cards/a",
            """{ "type": "TestCard", "Cost": 3, "Next": "cards/b", "Colour": "#FF0000", "Door": "doors/wide", "Skills": [{ "Power": 1 }, { "type": "TestAura", "Radius": 2 }] }"""
        );
        // The two cards point at each other, so reading must end despite the circle, and following
        // Next twice must lead back to the same object, not to a copy.
        Write("cards/b", """{ "type": "TestCard", "Next": "cards/a" }""");
        var a = Content.Get<TestCard>("cards/a")!;
        Assert.Same(a, a.Next!.Next);
        Assert.Equal(2, Assert.IsType<TestAura>(a.Skills[1]).Radius);
        Assert.Equal(new Rgba(1, 0, 0), a.Colour);
        Assert.Equal(["cards/a", "cards/b"], Content.All<TestCard>().Select(c => c.Path));
    }

    [Fact]
    public void ReadsCurvesInTheirShortForms()
    {
        Write(
            "shapes",
            """
            {
              "type": "TestShapes",
              "Named": "OutBack", "Drawn": [[0, 0], [0.5, 1], [1, 0]], "Line": [[0, 1], [2, 5], [4, 5]], "Bent": [[0, 0, 0, 0], [1, 1, 0, 0]],
              "Number": 3, "Numbers": [1, 3], "One": [[0, 0], [1, 10]], "Two": [[[0, 0], [1, 10]], [[0, 10], [1, 20]]], "Mixed": [2, [[0, 4], [1, 8]]],
              "Road": [[0, 0, 0], [0, 0, 4], [3, 0, 4]]
            }
            """
        );
        var shapes = Content.Get<TestShapes>("shapes")!;
        Assert.Equal(Ease.OutBack, shapes.Named);
        // 0.75 lies halfway between the points (0.5, 1) and (1, 0), which gives 0.5.
        Assert.Equal(0.5f, shapes.Drawn.At(0.75f), 4);
        // Outside its points the line holds its end values: 1 at -1 and 5 at 9. At 1 it is halfway
        // from 1 to 5, so 3.
        Assert.Equal([1, 3, 5, 5, 5], new[] { -1, 1, 2, 3, 9f }.Select(shapes.Line!.At));
        Assert.Equal((4f, Curve.EaseInOut.At(0.3f)), (shapes.Line.Length, shapes.Bent!.At(0.3f)));
        // With both arguments at 0.5, Numbers gives 2, halfway from 1 to 3. Two gives 10, halfway
        // between its curves' 5 and 15, and Mixed gives 4, halfway between 2 and 6.
        Assert.Equal([3, 2, 5, 10, 4], new[] { shapes.Number, shapes.Numbers, shapes.One, shapes.Two, shapes.Mixed }.Select(r => r.At(0.5f, 0.5f)));
        Assert.Equal(new(0, 0, 4), shapes.Road!.Points[1]);
    }

    [Fact]
    public void BuildsTreesFromFiles()
    {
        Write("doors/wide", """{ "with": { "TestDoor": { "Width": 7, "Hinge": "@Pin" } }, "children": [{ "name": "Pin", "at": [1, 0, 0] }] }""");
        Write(
            "hall",
            """
            { "with": { "TestDoor": { "Twins": ["@Left", "@Right"] } }, "children": [
              { "name": "Left", "use": "doors/wide", "at": [-2, 0, 1], "turn": 90, "set": { "Width": 9 }, "on": { "TestDoor.Touched": ["@../Right.Open(5)", "@.Open(1)"] } },
              { "name": "Right", "use": "TestDoor" } ] }
            """
        );
        using var run = Headless.Start();
        var hall = run.Create(Content.Template<TestDoor>("hall")!);
        // Left's "set" replaces the 7 from doors/wide with 9; Right is a bare TestDoor and keeps
        // 0.
        Assert.Equal([9, 0], hall.Twins.Select(d => d.Width));
        // The quarter turn takes the pin's (1, 0, 0) to (0, 0, -1); added to Left's (-2, 0, 1)
        // that is (-2, 0, 0). The tolerance absorbs rounding.
        Assert.True((hall.Twins[0].Hinge!.Position - new Vector3(-2, 0, 0)).Length() < 0.001f);
        // One touch runs both listeners: "@../Right.Open(5)" reaches the sibling and "@.Open(1)"
        // the door itself.
        hall.Twins[0].Touch();
        Assert.Equal([1, 5], hall.Twins.Select(d => d.Opened));
        Assert.Empty(Content.Check());
    }

    [Fact]
    public void NamesFileAndLineOfEveryFault()
    {
        Write("a", "{ \"type\": \"TestCard\",\n  \"Prize\": 3,\n  \"Next\": \"b\",\n  \"Cost\": \"many\" }");
        Write("hall", "{ \"with\": {\n \"TestDoor\": { \"Height\": 1, \"Hinge\": \"@Pin\" } } }");
        Write("torn", "{ \"type\": \"TestCard\",\n");
        Write("tinted", """{ "type": "TestCard", "Colour": "ink" }""");
        Write("style/tokens", "{\n \"colour\": { \"ink\": \"dark\" } }");
        Write("style/interface", "{ \"type\": \"StyleSheet\",\n \"Panels\": { \"lid\": { \"like\": \"box\" } } }");
        string all = string.Join('\n', Content.Check());
        // Looks for each text somewhere in the joined report, so neither the order of the faults
        // nor additional ones matter.
        foreach (
            string expected in new[]
            {
                "a.json:2: ",
                "b.json: is missing",
                "a.json:4: ",
                "hall.json:2: TestDoor has no field 'Height'",
                "'@Pin' leads to no Node",
                "torn.json:",
                "tokens.json:2: 'dark'",
                "interface.json:2: the style 'lid'",
            }
        )
            Assert.Contains(expected, all);
    }

    [Fact]
    public void TellsAFaultOnceAndGoesOn()
    {
        Write("torn", "{");
        Write("whole", """{ "type": "TestCard" }""");
        using var run = Headless.Start();
        List<string> told = [];
        Log.Handler = line => told.Add(line.Text);
        // The second round meets the same two faults again, yet the log must hold one line for
        // each. The torn file does not keep All from returning the whole one.
        for (int i = 0; i < 2; i++)
        {
            Assert.Single(Content.All<TestCard>());
            Assert.Null(Content.Get<TestCard>("torn"));
            Assert.Null(Content.Get<TestCard>("gone"));
        }
        Assert.Equal(["content/torn.json:1: is empty or cut off", "content/gone.json: is missing"], told);
    }
}

/*
 * Reads one real model file and checks its node tree, bounds, triangle winding and animation clip,
 * and that foreign data is refused. The tests share a single loaded ModelFile and only read from
 * it.
 */
namespace Tumbrix.Engine.Tests;

public class ModelFileTests
{
    /// <summary>A real model as the art scripts wrote it: a stand with an arm that turns about its pivot.</summary>
    private static readonly ModelFile s_Spinner = ModelFile.Load(Path.Combine(AppContext.BaseDirectory, "spinner.toy"));

    [Fact]
    public void ReadsNodesMeshesAndBounds()
    {
        int arm = s_Spinner.Find("arm");
        Assert.Equal(0, s_Spinner.Nodes[arm].Parent);
        // A name that is not in the file gives -1 and no exception.
        Assert.Equal(-1, s_Spinner.Find("leg"));
        Assert.InRange(s_Spinner.Nodes[arm].Position.Y, 0.3f, 0.6f);
        Assert.InRange(s_Spinner.Min.Y, -0.01f, 0.01f);
        Assert.InRange(s_Spinner.Max.X, 1, 2);
        // An index equal to the vertex count would already point past the end.
        Assert.All(s_Spinner.Meshes, m => Assert.True(m.Indices.Max() < m.Vertices.Length));
    }

    [Fact]
    public void TrianglesRunClockwiseOnTheirOutside()
    {
        var mesh = s_Spinner.Meshes[0];
        int outward = 0;
        for (int i = 0; i < mesh.Indices.Length; i += 3)
        {
            var (a, b, c) = (mesh.Vertices[mesh.Indices[i]], mesh.Vertices[mesh.Indices[i + 1]], mesh.Vertices[mesh.Indices[i + 2]]);
            // In a left-handed world the cross product of clockwise edges points at the viewer.
            if (Vector3.Dot(Vector3.Cross(b.Position - a.Position, c.Position - a.Position), a.Normal + b.Normal + c.Normal) > 0)
                outward++;
        }
        Assert.Equal(mesh.Indices.Length / 3, outward);
    }

    [Fact]
    public void ClipsMoveNodesBetweenFramesAndLoop()
    {
        var clip = s_Spinner.Clip("turn")!;
        var track = Assert.Single(clip.Tracks);
        var start = track.At(clip, 0);
        Assert.Equal("arm", s_Spinner.Nodes[track.Node].Name);
        Assert.Equal(s_Spinner.Nodes[track.Node].Position, start.Position);
        // A quaternion and its negative are the same turn, and a full circle may end on the
        // negative one, hence Abs.
        Assert.True(Math.Abs(Quaternion.Dot(start.Rotation, track.At(clip, clip.Length).Rotation)) > 0.999f);
        // The dot product is the cosine of half the angle between the two, so about 0 means the
        // arm has turned 180 degrees at half time.
        Assert.True(Math.Abs(Quaternion.Dot(start.Rotation, track.At(clip, clip.Length / 2).Rotation)) < 0.001f);
    }

    [Fact]
    public void RefusesOtherFiles() => Assert.Throws<InvalidDataException>(() => ModelFile.Read(new MemoryStream("glTF 2.0 and more"u8.ToArray())));
}

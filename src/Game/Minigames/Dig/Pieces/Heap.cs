namespace Tumbrix.Minigames;

/// <summary>A pyramid of coins or bricks, which is taken off from its top.</summary>
public sealed class Heap : Component
{
    public string File = "coin";
    public int Rows = 3;
    public Vector2 Spacing = new(0.6f, 0.52f);
    public float Size = 1;
    public Vector3 Turn;

    /// <summary>Leaves this share of it.</summary>
    public void Show(float share)
    {
        for (int i = 0; i < Children.Count; i++)
            Children[i].Active = i < share * Children.Count;
    }

    protected override void Build(Builder b)
    {
        for (int row = 0; row < Rows; row++)
        for (int i = 0; i < Rows - row; i++)
            b.Child("Piece", piece => piece.At((i - (Rows - row - 1) / 2f) * Spacing.X, row * Spacing.Y).Turn(Turn).Scale(Size).Model(File));
    }
}

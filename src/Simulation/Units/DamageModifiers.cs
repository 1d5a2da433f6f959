/*
 * Stores the factors inside the struct itself, indexed by the number of the DamageSource.
 */
using System.Runtime.CompilerServices;

namespace Tumbrix.Simulation;

/// <summary>What incoming damage is multiplied by, for each source.</summary>
[InlineArray(SourceAmount)]
public struct DamageModifiers
{
    public const int SourceAmount = 4;

    private float m_First;

    public float this[DamageSource source]
    {
        readonly get => this[(int)source];
        set => this[(int)source] = value;
    }

    public static DamageModifiers One
    {
        get
        {
            // A new struct is all zeros, which would wipe out damage; 1 leaves it unchanged.
            var all = new DamageModifiers();
            ((Span<float>)all).Fill(1);
            return all;
        }
    }
}

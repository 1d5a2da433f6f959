namespace Tumbrix.Battle;

/// <summary>The look of a kind of unit.</summary>
public sealed class UnitVisualDefinition : Asset
{
    /// <summary>Scale of a giant that borrows the equipped mob's look.</summary>
    public Vector3 GiantScale3D = Vector3.One;

    /// <summary>Borrows the look of the enemy's normal unit.</summary>
    public bool UseEquippedMob;
    public Link<Template<UnitAnimator3D>> Unit3D;

    /// <summary>When one of them falls; empty for the usual one of its crowd.</summary>
    public string FallSound = "";

    private Link<Template<UnitAnimator3D>> m_Override;

    public Link<Template<UnitAnimator3D>> UnitAnimator3DResource => m_Override.IsSet ? m_Override : Unit3D;

    /// <summary>For one round, in which the designer's record stays as it is.</summary>
    public UnitVisualDefinition Borrow(UnitVisualDefinition mob)
    {
        var look = (UnitVisualDefinition)MemberwiseClone();
        look.m_Override = mob.UnitAnimator3DResource;
        return look;
    }

    public void LoadData()
    {
        if (!UseEquippedMob)
            UnitAnimator3DResource.Load();
    }

    public void UnloadData()
    {
        if (!UseEquippedMob)
            UnitAnimator3DResource.Unload();
    }

    public override IEnumerable<string> Validate()
    {
        if (!UseEquippedMob && !Unit3D.IsSet)
            yield return "names no Unit3D";
    }
}

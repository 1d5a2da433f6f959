namespace Tumbrix.Progression;

/// <summary>Designer data with a number of its own, by which records and rewards name it.</summary>
public abstract class UniqueConfig : Asset
{
    public int Id = -1;

    public override IEnumerable<string> Validate()
    {
        if (Id < 0)
            yield return "the Id is missing";
    }
}

/// <summary>What a card stands for in battle.</summary>
public abstract class UniqueConfigCardReferenced : UniqueConfig
{
    public abstract CardType RelatedCardType { get; }
}

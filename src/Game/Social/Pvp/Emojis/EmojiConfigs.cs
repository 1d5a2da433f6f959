namespace Tumbrix.Social;

/// <summary>A face that an attacker can leave behind.</summary>
public sealed class EmojiConfig
{
    /// <summary>From 1; 0 travels for "none chosen".</summary>
    public int Id;
    public Sprite? Picture;

    /// <summary>What bursts out from behind it: when the attacker has chosen it, and when the owner of the base sees it.</summary>
    public Effect? MenuEffect,
        ReceivedAttackEffect;
}

public sealed class EmojiConfigs : Asset
{
    public List<EmojiConfig> Configs = [];

    public int GetMaxId() => Configs.Select(x => x.Id).Append(0).Max();

    public EmojiConfig? GetConfig(int id) => Configs.Find(x => x.Id == id);

    public override IEnumerable<string> Validate()
    {
        if (Configs.Exists(x => x.Id < 1 || x.Picture is null) || Configs.DistinctBy(x => x.Id).Count() < Configs.Count)
            yield return "every emoji needs a picture and an id of its own, from 1";
    }
}

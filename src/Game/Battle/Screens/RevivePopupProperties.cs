namespace Tumbrix.Battle;

public sealed record RevivePopupProperties(Action ReviveCallback, Action SkipCallback, string? LevelTag);

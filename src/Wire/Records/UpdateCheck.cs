/*
 * Holds the records of the /v2/updatecheck routes: a version question with its answer, and the
 * rule that the add and remove calls share.
 */
using System.Text.Json.Serialization;

namespace BackendHttp;

[JsonConverter(typeof(EnumByName<UpdateCheckPlatform>))]
public enum UpdateCheckPlatform
{
    ANDROID,
    IOS,
}

/// <summary>
/// FORCE is the zero value, so a response starts as FORCE until Action is set or read.
/// </summary>
[JsonConverter(typeof(EnumByName<UpdateCheckAction>))]
public enum UpdateCheckAction
{
    FORCE,
    RECOMMEND,
    NONE,
}

public sealed class UpdateCheckRequest
{
    public UpdateCheckPlatform Platform;
    public string? CurrentVersion;
}

public sealed class UpdateCheckResponse
{
    public string? UpdateUrl;
    public UpdateCheckAction Action;
}

public sealed class UpdateCheckRuleRequest
{
    public UpdateCheckPlatform Platform;
    public string? VersionStart,
        VersionEnd;
    public UpdateCheckAction Action;
}

/*
 * Carries requests and answers for three kinds of settings: the minimum versions for competitive
 * events, configurations kept as text under a ConfigId, and the platform and version of a user's
 * client. Requests and answers without members still give their call a type of its own.
 */
namespace BackendHttp;

public sealed class GetCompetitiveEventsMinVersionResp
{
    public string? MinVersionFeatureEnabled,
        MinVersionToJoin;
}

public sealed class UpdateCompetitiveEventsMinVersionReq
{
    public string? MinVersionFeatureEnabled,
        MinVersionToJoin;
}

public sealed class UpdateCompetitiveEventsMinVersionResp
{
    public string? MinVersionFeatureEnabled,
        MinVersionToJoin;
}

public sealed class GetCompetitiveEventsMinVersionReq;

public sealed class ResetCompetitiveEventsMinVersionReq;

public sealed class ResetCompetitiveEventsMinVersionResp;

public sealed class GetKnobwiseConfigReq
{
    public string? ConfigId,
        FeatureId;
}

public sealed class GetKnobwiseConfigResp
{
    /// <summary>
    /// ConfigJson is JSON inside a string, so it is escaped within the outer JSON and needs a
    /// second parse to be read.
    /// </summary>
    public string? ConfigId,
        ConfigJson;
}

public sealed class SetKnobwiseConfigReq
{
    public string? ConfigId,
        ConfigJson;
}

public sealed class SetKnobwiseConfigResp
{
    public string? ConfigId,
        ConfigJson;
}

public sealed class GetUserClientAttributesReq
{
    public string? UserId;
}

public sealed class GetUserClientAttributesResp
{
    public ClientAttributes? ClientAttributes;
    public string? UserId;
}

public sealed class ClientAttributes
{
    /// <summary>
    /// Platform and version have their own UpdatedUnix, so the two can date from different moments.
    /// </summary>
    public ClientPlatform? Platform;
    public ClientVersion? Version;
}

public sealed class ClientPlatform
{
    public string? Platform;
    public int UpdatedUnix;
}

public sealed class ClientVersion
{
    public string? Version;
    public int UpdatedUnix;
}

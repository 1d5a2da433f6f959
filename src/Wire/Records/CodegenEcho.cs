/*
 * Gathers in CodegenEchoMessage the kinds of member a message can have: scalars, an enum, nested
 * messages, lists and string-keyed maps. Lists come in empty, single-item and multi-item forms,
 * and the plain scalars in unset and filled forms, so that the edge cases of serialization meet in
 * one object. The members are public fields, which System.Text.Json passes over unless its options
 * set IncludeFields or a member has JsonInclude. GenericRpcMessageContainer and Rpc stand apart
 * from the echo and wrap a call.
 */
using System.Text.Json.Serialization;

namespace BackendHttp;

[JsonConverter(typeof(EnumByName<EnumValue>))]
public enum EnumValue
{
    /// <summary>
    /// The first member is zero, so an EnumValue field that nobody sets reads as ENUM_VAL_1; a
    /// member put before it would change that default.
    /// </summary>
    ENUM_VAL_1,
    ENUM_VAL_2,
}

public sealed class GenericRpcMessageContainer
{
    public Rpc? Rpc;
}

public sealed class Rpc
{
    /// <summary>
    /// Payload is a string, so a structured body has to be turned into text before it goes in and
    /// parsed again after it comes out.
    /// </summary>
    public string? Id,
        Payload,
        HttpKey;
}

public sealed class CodegenEchoSubMessage
{
    public Dictionary<string, long> StringInt64Map = [];
    public List<string> RepeatedString = [];
    public int Int32Field;
    public long Int64Field;
}

/// <summary>One member of every type that can travel.</summary>
public sealed class CodegenEchoMessage
{
    /// <summary>
    /// Both are nullable, so a missing message stays distinct from one whose members are at their
    /// defaults.
    /// </summary>
    public CodegenEchoSubMessage? NullMessage,
        FilledMessage;
    public Dictionary<string, string> StringStringMap = [];
    public Dictionary<string, int> StringInt32Map = [];
    public Dictionary<string, long> StringInt64Map = [];
    public Dictionary<string, double> StringDoubleMap = [];
    public Dictionary<string, bool> StringBoolMap = [];
    public Dictionary<string, CodegenEchoSubMessage> StringMessageMap = [];
    public Dictionary<string, EnumValue> StringEnumMap = [];
    public List<int> Int32ListEmpty = [];
    public List<int> Int32ListSingleItem = [];
    public List<int> Int32ListMultiItem = [];
    public List<long> Int64ListEmpty = [];
    public List<long> Int64ListSingleItem = [];
    public List<long> Int64ListMultiItem = [];
    public List<bool> BoolListEmpty = [];
    public List<bool> BoolListSingleItem = [];
    public List<bool> BoolListMultiItem = [];
    public List<double> DoubleListEmpty = [];
    public List<double> DoubleListSingleItem = [];
    public List<double> DoubleListMultiItem = [];
    public List<CodegenEchoSubMessage> MessageListEmpty = [];
    public List<CodegenEchoSubMessage> MessageListSingleItem = [];
    public List<CodegenEchoSubMessage> MessageListMultiItem = [];
    public List<string> StringListEmpty = [];
    public List<string> StringListSingleItem = [];
    public List<string> StringListMultiItem = [];
    public List<EnumValue> EnumListEmpty = [];
    public List<EnumValue> EnumListSingleItem = [];
    public List<EnumValue> EnumListMultiItem = [];
    public string? NullString;
    /// <summary>
    /// Not nullable in spite of the name: an unset value reads as 0, the same as a sent 0. The
    /// long, bool and double below behave alike, with 0, false and 0.
    /// </summary>
    public int NullInt32;
    public long NullInt64;
    public bool NullBool;
    public double NullDouble;
    public string? EmptyString,
        FilledString;
    public int FilledInt32;
    public long FilledInt64;
    public bool FilledBool;
    public double FilledDouble;
    public EnumValue FilledEnum;
}

/*
 * Turns comma-separated text into typed objects. Parse takes the column names from the first line,
 * splits each further line with Fields, types the values with ParseValue and has a T made from the
 * resulting JSON object. It is an iterator, so a bad line throws only when the enumeration reaches
 * it, after the records before it were handed out.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Tumbrix.Core;

/// <summary>Reads a table as records, a line each, when they are asked for. Quotes only keep commas together; they can't be written themselves.</summary>
public static class CSVToObject
{
    public static IEnumerable<T> Parse<T>(string csv, bool readOnlyFirstItem = false)
    {
        using var lines = new StringReader(csv);
        string[] columns = (lines.ReadLine() ?? "").Split(',');
        while (lines.ReadLine() is { } line)
        {
            // An empty line gives one empty field, so it throws in a table of two or more columns.
            var values = Fields(line);
            if (values.Count != columns.Length)
                throw new FormatException($"The line has {values.Count} fields and the table {columns.Length} columns: {line}");
            var json = new JObject();
            for (int i = 0; i < columns.Length; i++)
                json[columns[i]] = ParseValue(values[i]);
            yield return Json.As<T>(json)!;
            if (readOnlyFirstItem)
                yield break;
        }
    }

    /// <summary>A number, true or false, else the text as it is.</summary>
    public static JToken ParseValue(string text)
    {
        // The narrowest type goes first: 5 becomes an int, while 5.5 and 3000000000, which
        // overflows an int, become doubles.
        if (int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int whole))
            return whole;
        if (double.TryParse(text, CultureInfo.InvariantCulture, out double number))
            return number;
        return bool.TryParse(text, out bool flag) ? flag : text;
    }

    private static List<string> Fields(string line)
    {
        var fields = new List<string>();
        var field = new System.Text.StringBuilder();
        bool isQuoted = false;
        foreach (char c in line)
        {
            if (c == '"')
                isQuoted = !isQuoted;
            else if (c != ',' || isQuoted)
                field.Append(c);
            else
            {
                fields.Add(field.ToString());
                field.Clear();
            }
        }
        // No comma follows the last field, so it is added here; a line that ends in a comma gets
        // an empty one.
        fields.Add(field.ToString());
        return fields;
    }
}

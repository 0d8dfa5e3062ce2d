namespace Highmarch.Tables;

/// <summary>Everything below a content folder that is written by hand or by this program.</summary>
public static class ContentCheck
{
    /// <summary>Everything that is wrong, each as "file:line: what".</summary>
    public static List<string> Problems(string content)
    {
        var data = TextCheck.Data(content);
        // Tables point to items: without these each row would be wrong.
        return [.. data, .. data.Count == 0 ? TableCheck.Problems(content) : [], .. MistPaths.Problems(content), .. TextCheck.Problems(content), .. ObjectCheck.Problems(content)];
    }
}

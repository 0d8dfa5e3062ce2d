namespace Highmarch.Client;

/// <summary>A list under the name that some screens' files use.</summary>
public class ComposeScrollList : ScrollList;

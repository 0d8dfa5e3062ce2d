namespace Highmarch.Engine;

/// <summary>Which place stays when an object gets another parent.</summary>
public enum Keep { Local, World }

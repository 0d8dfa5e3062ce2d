namespace Highmarch.Client;

/// <summary>The quests and milestones of the returning player's event.</summary>
public sealed class GDS_RecallQuest : GDS_Table<DataTable.RecallQuest>;

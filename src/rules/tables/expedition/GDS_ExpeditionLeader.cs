/*
 * Holds the expedition leaders' rows, with its behaviour inherited from GDS_Table.
 */
namespace Highmarch.Rules;

public sealed class GDS_ExpeditionLeader : GDS_Table<DataTable.ExpeditionLeader>;

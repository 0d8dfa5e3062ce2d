/*
 * Holds the flame's buff rows by BUFFID, with loading and lookup inherited from GDS_Table.
 */
namespace Highmarch.Rules;

public sealed class GDS_HeroDestinyFlameBuff : GDS_Table<DataTable.HeroDestinyFlameBuff>;

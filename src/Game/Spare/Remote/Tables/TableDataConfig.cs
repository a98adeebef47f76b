using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Spare.Remote.Tables;

/// <summary>A table of texts on which designers work.</summary>
public sealed class TableDataConfig : TableConfigBase<TableData>;

using Dunefall.Game.Inventory.Skills;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Spare.Inventory.Skills;

/// <summary>A table of skills on which designers work.</summary>
public sealed class TableSkillsDataConfig : TableConfigBase<TableDataSkillType>;

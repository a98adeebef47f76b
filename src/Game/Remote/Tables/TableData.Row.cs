using System.Globalization;

namespace Dunefall.Game.Remote.Tables;

public sealed partial class TableData
{
    public sealed record ColumnKeyValue(string columnKey, string value);

    /// <summary>A row of the table. It has a key, and a text for each column.</summary>
    public sealed class Row : IRow
    {
        public Row(string key, params ReadOnlySpan<(string column, object value)> cells)
        {
            RowKey = key;
            foreach (var (column, value) in cells)
                AddColumn(column, value);
        }

        public string RowKey { get; private set; }

        /// <summary>The columns in their order. If one occurs twice, its first text is used.</summary>
        public List<ColumnKeyValue> Columns { get; private set; } = [];

        public void SetRowKey(string key) => RowKey = key;
        public void SetColumns(List<ColumnKeyValue> list) => Columns = list;

        public void AddColumn(string key, object? value) =>
            Columns.Add(new ColumnKeyValue(key, Convert.ToString(value, CultureInfo.InvariantCulture) ?? ""));

        public bool TryGetValue(string columnKey, out string? value)
        {
            value = null;
            foreach (var column in Columns)
                if (column.columnKey == columnKey)
                {
                    value = column.value;
                    return true;
                }
            return false;
        }

        /// <summary>Returns the default if the row doesn't have the column, or if its text can't be converted. In that
        /// case, the log names the row and the column.</summary>
        public T TryGetValue<T>(string columnKey, T defaultValue) where T : struct, IParsable<T>
        {
            if (!TryGetValue(columnKey, out string? text))
                return defaultValue;
            try
            {
                return TableValue.Read<T>(text!);
            }
            catch (FormatException problem)
            {
                TableLog.Refuse(RowKey, columnKey, problem.Message);
                return defaultValue;
            }
        }

        /// <summary>Returns the column's number. If it is missing, can't be read or isn't between
        /// <paramref name="least"/> and <paramref name="most"/>, returns the default.</summary>
        public T TryGetValue<T>(string columnKey, T defaultValue, T least, T most) where T : struct, INumber<T>
        {
            var value = TryGetValue(columnKey, defaultValue);
            if (value == defaultValue || (value >= least && value <= most))
                return value;
            TableLog.Refuse(RowKey, columnKey,
                string.Create(CultureInfo.InvariantCulture, $"{value} isn't between {least} and {most}"));
            return defaultValue;
        }
    }
}

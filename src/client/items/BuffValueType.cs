namespace Highmarch.Client;

/// <summary>How a boost's amount is read: in percent, as it is, or in hundredths of a percent.</summary>
public enum BuffValueType { Percent = 1, Int, Thethousand }

/*
 * Names font sizes between two end markers; their declared order is not the order of size.
 */
namespace Highmarch.Client;

public enum FontSize { Font_BEGIN, Font_18, Font_20, Font_22, Font_25, Font_32, Font_36, Font_40, Font_44, Font_50, Font_16, Font_80, END }

/*
 * Names two fonts, numbered 1 and 2 between the end markers.
 */
namespace Highmarch.Client;

public enum FontType { BEGIN, TREBUC, GEORGIAB, END }

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
public readonly record struct BuffSubtarget(BuffSubtargetType Type, int Id);

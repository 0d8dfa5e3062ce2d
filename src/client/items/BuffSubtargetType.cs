namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
public enum BuffSubtargetType { UnitType = 1, BuildingType, KnightId, ResourceTransport }

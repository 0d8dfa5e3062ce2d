namespace Highmarch.Client;

public sealed class MarchSkinData : SkinData;

/*
 * Gives march skins an item type that SkinModel can create.
 */
namespace Highmarch.Client;

public sealed class MarchSkinItemData : SkinItemData;

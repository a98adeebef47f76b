using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Assets;

namespace Dunefall.Game.Spare.Core.Assets;

/// <summary>Pictures that the game fetches by a key.</summary>
public sealed class SpriteDictionaryAsset : KeyedAssets<Sprite>;

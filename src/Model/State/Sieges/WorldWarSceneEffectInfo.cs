using Hufu.Tables;

namespace Hufu.Game.Sieges;

/// <summary>Tells the map that an effect starts or ends on a block.</summary>
public readonly record struct WorldWarSceneEffectInfo(MiniWorldWarEffectData BaseEffectData, int BlockId, bool IsCreate)
{
    public int EffectId => BaseEffectData.ID;
}

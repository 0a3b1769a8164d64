using Hufu.Tables;

namespace Hufu.Game.Sieges;

/// <summary>An effect that starts or ends on a block.</summary>
public readonly record struct WorldWarSceneEffectInfo(MiniWorldWarEffectData BaseEffectData, int BlockId, bool IsCreate)
{
    public int EffectId => BaseEffectData.ID;
}

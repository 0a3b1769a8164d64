namespace Hufu.SiegeField;

/// <summary>The size in which a force is drawn. It depends on the number of teams.</summary>
public enum WorldWarSceneForceModel
{
    MODEL_1,
    MODEL_2,
    MODEL_3,
    MODEL_4,
    MODEL_5,
}

namespace Hufu.SiegeField;

/// <summary>How large a force is drawn, by the number of teams that it stands for.</summary>
public enum WorldWarSceneForceModel
{
    MODEL_1,
    MODEL_2,
    MODEL_3,
    MODEL_4,
    MODEL_5,
}

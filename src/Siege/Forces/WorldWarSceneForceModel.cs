namespace Hufu.SiegeField;

/// <summary>Determines how many figures a force has. Forces with more teams have more figures.</summary>
public enum WorldWarSceneForceModel
{
    MODEL_1,
    MODEL_2,
    MODEL_3,
    MODEL_4,
    MODEL_5,
}

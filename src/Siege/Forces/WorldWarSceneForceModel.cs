namespace Hufu.SiegeField;

/// <summary>Sizes of the group of figures that represents a force on the siege map. MODEL_1 has the fewest figures, MODEL_5 the most.</summary>
public enum WorldWarSceneForceModel
{
    MODEL_1,
    MODEL_2,
    MODEL_3,
    MODEL_4,
    MODEL_5,
}

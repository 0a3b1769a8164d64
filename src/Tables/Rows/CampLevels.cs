namespace Hufu.Tables;

// The row classes are generated. This adds the interfaces that they have in common.

public partial class CampBaseData : ICampLevelData;

public partial class CampBarrackData : ICampLevelData;

public partial class CampArmoryData : ICampLevelData;

public partial class CampBuffData : ICampLevelData;

public partial class CampSwapData : ICampLevelData;

public partial class CampMarketData : ICampStoreData;

public partial class CampFarmlandData : ICampStoreData;

public partial class CampWoodData : ICampStoreData;

public partial class CampStoneData : ICampStoreData;

public partial class CampIronData : ICampStoreData;

namespace Reedhaven.Shots;

/// <summary>The highland's crossings, towers and houses.</summary>
public sealed class HighlandTowers() : LandmarkSheet(
    "suspensionbridge logbridge stonebridge",
    "waterpavilion coraclepier",
    "danbatower giantwheel belltower",
    "teahouse thangkashop yellowlabrang",
    "dukezonghouse nyingchicabin");

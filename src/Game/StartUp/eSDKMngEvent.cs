/*
 * Numbers the messages told by the phone's side, with every value from 0 to 17 written out so that
 * inserting a member can't shift the others.
 */
namespace Game.StartUp;

/// <summary>What the phone's side can tell.</summary>
public enum eSDKMngEvent
{
    GetDynamicUpdateSuccess = 0,
    DynamicUpdate = 1,
    DynamicUpdateFailed = 2,
    DynamicUpdatePath = 3,
    GetDynamicUpdateSuccessZIP = 4,
    DynamicUpdateZIP = 5,
    DynamicUpdateFailedZIP = 6,
    DynamicUpdatePathZIP = 7,
    UpdateFileSuccess = 8,
    GetNotchScreen = 9,
    GetPhoneInfo = 10,
    GetBattery = 11,
    GetAppInfo = 12,
    GatewaySuccenss = 13,
    InitFinish = 14,
    ResUrl = 15,
    GetDynamicUpdateNo = 16,
    GetNewDynamicUrl = 17,
}

/*
 * Checks two helpers for web pages: lists of texts that travel inside an address, and the removal
 * of the parameters that are meant for the frame around a page.
 */
namespace Lumora.Tests.Shell;

public sealed class PagesTest : ShellTest
{
    [Fact]
    public void Lists_of_texts_come_back_from_their_form_and_others_are_none()
    {
        // The bridge has to be in the world and set up before texts are encrypted.
        new SceneObject("Game").Add<SystemBridgeComponent>();
        ZRNative.Setup();
        string[] texts = ["zr://cardbook?a=1&b=2", "カード", "wv://close"];
        string form = WebviewProtocol.StringArrayToThat(texts);
        Assert.Matches("^[A-Za-z0-9%._~-]+$", form);
        Assert.Equal(texts, WebviewProtocol.ThatToStringArray(form));
        // In turn: a form cut short, an empty one, broken escapes, an encrypted object where a
        // list is expected, and an encrypted list that never ends. Each gives null and throws
        // nothing.
        string[] others = [form[..^8], "", "%%%", Uri.EscapeDataString(CipherSimple.encrypt("{}")), Uri.EscapeDataString(CipherSimple.encrypt("["))];
        Assert.All(others, static it => Assert.Null(WebviewProtocol.ThatToStringArray(it)));
    }

    /// <summary>
    /// The parameters tit and bgc are taken out and the others keep their escapes, so a%26b is not
    /// turned into a&amp;b. The question mark goes too when nothing is left behind it.
    /// </summary>
    [Theory]
    [InlineData("https://a/page?tit=News&id=3", "https://a/page?id=3")]
    [InlineData("https://a/page?tit=News&bgc=FFFFFFFF", "https://a/page")]
    [InlineData("https://a/page?q=a%26b&req=data", "https://a/page?q=a%26b&req=data")]
    [InlineData("https://a/page", "https://a/page")]
    public void A_page_gets_no_more_than_its_own_address(string address, string opened) => Assert.Equal(opened, WebviewManager.WithoutFrame(address));
}

-- Pages written in Lua. The page type "Example" is the module 'pages.Example', which returns a table with the functions
-- that the page manager calls: _init_, _prepare_, _submit_, _restore, tryBack, _showEnd, _release, Update.

-- The game calls this once with what it offers to pages. The answer makes the object behind a page.
function initLuaPageSystem(host)
    local Page = {}
    Page.__index = Page

    -- What the page was opened with.
    function Page:initialData()
        return host.getter.InitialData(self)
    end

    function Page:pageName()
        return host.getter.PageName(self)
    end

    function Page:enableInput()
        host.enableInput(self)
    end

    function Page:disableInput()
        host.disableInput(self)
    end

    return function(type, page)
        local class = require('pages.' .. type)
        if getmetatable(class) == nil then
            class.__index = class
            setmetatable(class, Page)
        end
        return setmetatable({ __page__ = page }, class)
    end
end
